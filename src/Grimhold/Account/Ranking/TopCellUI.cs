using System.Globalization;

namespace Grimhold;

/// <summary>A player on a board: in a row, or on a step of the podium.</summary>
public sealed class TopCellUI : Component
{
    public Label lblRank, lblUserName, lblRankValue;
    public Image imgAvatar, imgCountry, imgValue;
    /// <summary>The mark of a rival, which stands apart where the name has little room.</summary>
    public Node? lblMark;

    /// <summary>Shows a player. The sign stands before the value and says what is counted.</summary>
    public void SetTopUserData(TopUserModel m, Sprite sign)
    {
        lblRank.Text = $"{m.rank}";
        ShowName(ServerReply.OnBoard(m.userName));
        lblRankValue.Text = OstrelHelper.FormatGameMoney(m.point);
        imgAvatar.Sprite = Avatars.Of(m.fbToken);
        imgValue.Sprite = sign;
        imgCountry.Node.IsOn = m.location.Length > 0;
        if (imgCountry.Node.IsOn) imgCountry.Sprite = Definitions.Get<WorldFlagScriptAble>().GetSprite(m.location);
    }

    /// <summary>Writes a name. One that is too long even in smaller letters loses its end, but not the mark of a rival.</summary>
    void ShowName(string name)
    {
        const float Squeezed = 0.85f;
        var mark = name.EndsWith(ServerReply.RivalMark, StringComparison.Ordinal) ? ServerReply.RivalMark : "";
        var letters = new StringInfo(name[..^mark.Length]);
        if (lblMark != null)
        {
            lblMark.IsOn = mark.Length > 0;
            mark = "";
        }
        lblUserName.Text = letters.String + mark;
        for (int kept = letters.LengthInTextElements - 1; kept > 0
            && lblUserName.Measure().X * Squeezed > lblUserName.Node.Box!.Size.X; kept--)
            lblUserName.Text = $"{letters.SubstringByTextElements(0, kept).TrimEnd()}…{mark}";
    }
}
