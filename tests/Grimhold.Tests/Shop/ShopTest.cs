namespace Grimhold.Tests;

public abstract class ShopTest : GameTest
{
    /// <summary>Presses a button that buys, and says yes to the store.</summary>
    protected void Buy(string button) => Do($"tap {button}", "wait 0.3", "tap PopupPurchase/btnBuy", "wait 0.3");

    protected void Buy(int pack) => Do($"buy {pack}", "wait 0.3", "tap PopupPurchase/btnBuy", "wait 0.3");

    protected void CloseAll()
    {
        PopupManager.Instance.CloseAll();
        Play(0.3);
    }

    protected void OpenShop() => Do("tap \"Shop\"", "wait 0.5");

    protected void Pass(TimeSpan time)
    {
        Clock.Set(Clock.Now + time);
        Play(1.1);
    }

    protected void Restore()
    {
        var control = Templates.Get("ShopOffers").Copy(PopupManager.Instance.Node).GetBelow<RestorePurchaseControl>()!;
        control.RestoreAction();
        Until(() => control.btnRestore.IsInteractable);
    }

    protected static int Keys(int box) => ZombieSaveGameManager.instance._treasureSaveData.GetTreasureKey(box);
}
