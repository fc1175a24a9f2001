/*
 * Treats the regular and the sale pack alike: both begin VIP for good, and the popup names the
 * gems that the purchase itself holds.
 */
namespace Grimhold;

sealed class VipRule : PackRule
{
    public override bool Covers(int packID) => packID is VipMembership.Pack or VipMembership.SalePack;
    public override bool IsForGood => true;
    public override void Grant(Purchase purchase) => VipMembership.GetInstance().BeginForGood();

    public override bool Show(Purchase purchase)
    {
        Main.ShowPopupAddMoney(0, purchase.AmountOf(BonusItems.BonusItemType.Gem), 0, 0, 0, Texts.Get("survival_pass_buy"));
        return true;
    }
}
