namespace Grimhold.Tests;

public abstract class ShopTest : GameTest
{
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
}
