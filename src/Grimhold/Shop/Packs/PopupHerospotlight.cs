/*
 * Fills itself in one call to SetBonusPackData, which hands the pack to the view and the highlight
 * and then looks up its hero. The pack id that the view keeps from that call decides later, when a
 * hero joins, whether the popup closes.
 */
namespace Grimhold;

/// <summary>The popup with a closer look at the hero of a pack: rank, class and skills.</summary>
public sealed class PopupHerospotlight : Component
{
    public PackView view;
    public PackHighlight highlight;
    public Image imgHeroType;
    public Label lblItemType, lblHeroRank;
    public List<SkillFace> listHeroSkillUI;

    protected override void OnCreated() => Listen(GameItemManager.HeroJoined, () =>
    {
        if (HeroPacks.HoldsOwnedHero(view.packID)) this.CloseOwnPopup();
    });

    public void SetBonusPackData(Purchase pack)
    {
        view.Show(pack.PackID);
        highlight.Show(pack);
        var entry = pack.Rewards.Find(reward => reward.Kind == BonusItems.BonusItemType.MainHero);
        // Without a main hero of that id the labels, class image and skills stay as they were,
        // though view and highlight already show the pack.
        if (Game.GetMainHeroWithId(entry.Id) is not { } hero) return;
        // A reward's rank counts one higher than ItemRank: rank 1 shows the ItemRank of value 0.
        lblHeroRank.Text = Texts.Format("rank_name", (ItemRank)(entry.Rank - 1));
        lblItemType.Term = $"{hero.characterTypes}";
        imgHeroType.Sprite = GameAssetDataManager.instance.heroTypeSprAssetData.GetSprite($"{hero.characterTypes}");
        SkillFace.Show(listHeroSkillUI, hero);
    }
}
