using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The popup of hero packs: who joins, and what he brings.</summary>
public sealed class HeroIAPPackDetailUI : Component
{
    public PackPager pager;
    public Label lblHeroRank, lblWeapon;

    /// <summary>Shows the packs, beginning with any of the list.</summary>
    public void ShowOfferIAP(List<int> listIAPID) => pager.Show(listIAPID, Rand.Range(0, 20));

    public void SetBonusPackData(Purchase pack)
    {
        lblHeroRank.Text = Line(pack.Rewards.Where(reward => reward.Kind == MainHero));
        lblWeapon.Text = Line(pack.Rewards.Where(reward => reward.Kind <= ItemArtifact));

        static string Line(IEnumerable<Reward> rewards) =>
            rewards.Select(reward => Texts.Format("pack_rank_item", (ItemRank)(reward.Rank - 1), Texts.Get(reward.Term))).LastOrDefault("");
    }

    public void ShowHeroSpotLight() =>
        PopupManager.Open("PopupHeroSpotlight").Get<PopupHerospotlight>()!.SetBonusPackData(pager.view.Shown!);
}
