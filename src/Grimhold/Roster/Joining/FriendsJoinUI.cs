namespace Grimhold;

/// <summary>
/// The greeting for allies and pets who have joined: one alone with a word about him, several together with what each of them does.
/// </summary>
public sealed class FriendsJoinUI : JoiningUI
{
    /// <summary>How many rows are in sight; more are reached by scrolling.</summary>
    const int MostRows = 4;

    /// <summary>The places of the figures for one, for two, and for more.</summary>
    public List<Node> listStage;
    public Node alone, together;
    public Label lblText;
    public SkillFace skill;
    /// <summary>For whoever comes before there is a place for him.</summary>
    public Label lblWhen;

    /// <summary>The rows of those who have joined. The list grows by copies of the first.</summary>
    public List<FriendRow> listFriend;

    public override void Greet(List<CharacterModel> newcomers)
    {
        base.Greet(newcomers);
        var stage = listStage[Math.Min(newcomers.Count, listStage.Count) - 1];
        foreach (var other in listStage) other.IsOn = other == stage;
        foreach (var (figure, friend) in stage.GetAllBelow<Figure>().Zip(newcomers))
        {
            figure.Look = friend.isSupport ? $"{friend.spritePath}_front" : friend.spritePath; // pets have but one view
            figure.Play("idle", loop: true);
        }
        alone.IsOn = newcomers.Count == 1;
        together.IsOn = newcomers.Count > 1;
        if (alone.IsOn) ShowOne(newcomers[0]);
        else ShowRows(newcomers);
    }

    void ShowOne(CharacterModel friend)
    {
        lblText.Term = friend.description;
        var gift = friend.skillList[0];
        skill.imgSkill.Sprite = OstrelHelper.LoadSkillImage(gift.spritePath);
        skill.lblSkill.Term = gift.description;
        var place = FeatureLockData.Of(friend.isSupport ? "Allies" : "Pets");
        lblWhen.Node.IsOn = place.IsLocked;
        lblWhen.Text = Texts.Format("friend_waits", place.Opening.Index);
    }

    void ShowRows(List<CharacterModel> friends)
    {
        lblTitle.Term = "friends_join";
        while (listFriend.Count < friends.Count) listFriend.Add(listFriend[0].Copy(listFriend[0].Node.Parent));
        foreach (var (row, friend) in listFriend.Zip(friends)) row.Show(friend);
        float height = listFriend[0].Node.Box!.Size.Y + listFriend[0].Node.Parent!.Get<Column>()!.Gap;
        together.Box!.Size = together.Box.Size with { Y = Math.Min(friends.Count, MostRows) * height };
    }
}
