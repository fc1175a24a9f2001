namespace Grimhold;

/// The popup of claimed rewards: it grants them all, then shows them.
public sealed class ClaimBonusItemUI : Component
{
    public void SetListBonusItem(InAppModel pack, CurrencySource currencySource) { }
    public void SetListBonusItem(List<BonusItems> listBonusItem, CurrencySource currencySource) { }
    public void ShowClaimReSearchSkill(ReSearchSkillModel perk) { }
    public void ShowClaimStarRewardLevel(StarRewardModel reward, CurrencySource currencySource) { }
}
