namespace Grimhold;

/// <summary>The row of one of several allies and pets who have joined together.</summary>
public sealed class FriendRow : Component
{
    public Image imgFace;
    public Label lblName, lblSkill;

    public void Show(CharacterModel friend)
    {
        var kind = friend.isSupport ? BonusItems.BonusItemType.AllyHero : BonusItems.BonusItemType.Pet;
        imgFace.Sprite = GamePrefabsManager.instance.GetRewardSprite(new(kind, friend.charID, 1));
        lblName.Term = friend.name;
        lblSkill.Term = friend.skillList[0].description;
    }
}
