namespace Grimhold;

/// <summary>The panel of one side of a duel: who it is, and the HP of its whole team.</summary>
public sealed class PvpPlayerUI : Component
{
    public Label lblName, lblID, lblRank, lblCurBlood;
    public Image imgAvatar, imgRank, imgCountry;
    public ProgressBar slBlood;

    [NotCopied] public double totalBlood { get; private set; }
    [NotCopied] public double curBlood { get; private set; }

    /// <summary>Shows the player. Without a record it asks for one; whoever watches PvpManager.Changed comes back with it.</summary>
    public void SetMyPlayerData(PvpUserModel? user)
    {
        if (user is null) PvpManager.GetInstance().GetSessionData();
        else Show(user.name, user.id, user.avatar, user.league, user.locale);
    }

    public void SetOpponentData(PvpOpponentDataModel opponent) =>
        Show(ServerReply.OnBoard(opponent.name), opponent.id, opponent.avatar, opponent.rank, opponent.locale);

    void Show(string name, int id, string avatar, int league, string country)
    {
        lblName.Text = name;
        lblID.Text = Texts.Format("pvp_id", id);
        imgAvatar.Sprite = Avatars.Of(avatar);
        Leagues.Show(league, lblRank, imgRank);
        imgCountry.Sprite = country == "" ? null : Definitions.Get<WorldFlagScriptAble>().GetSprite(country);
        imgCountry.Node.IsOn = imgCountry.Sprite is not null;
        ShowBlood();
    }

    /// <summary>Changes the team's HP for somebody who joins it, or leaves it.</summary>
    public void UpdateTeamBlood(double change)
    {
        curBlood = totalBlood = Math.Max(0, totalBlood + change);
        ShowBlood();
    }

    public void BeingAttack(double damage)
    {
        curBlood = Math.Max(0, curBlood - damage);
        ShowBlood();
    }

    void ShowBlood()
    {
        lblCurBlood.Write($"{new ShortNumber(Math.Round(curBlood))}");
        slBlood.Fill = (float)(curBlood / Math.Max(totalBlood, 1));
    }
}
