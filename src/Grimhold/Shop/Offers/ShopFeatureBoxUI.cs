namespace Grimhold;

/// <summary>The box at the top of the shop with two packs: the starter packs until one is bought, then the bonus packs in turn.</summary>
public sealed class ShopFeatureBoxUI : Component
{
    public PackView iapPack1, iapPack2;
    public TimeCounterControl startPackUI1, startPackUI2;

    protected override void OnCreated() => this.FollowOffers(Reload);
    protected override void OnEnabled() => Reload();

    public void Reload()
    {
        var rotations = BonusPackManager.GetInstance();
        var (packs, rotation) = BonusPackManager.IsStarterBought ? (rotations.BonusPacks(), rotations.Bonus)
            : ([PackShelf.Starter1, PackShelf.Starter2], rotations.Starter);
        iapPack1.Show(packs[0]);
        iapPack2.Show(packs[1]);
        startPackUI1.CounterTime(rotation.Time);
        startPackUI2.CounterTime(rotation.Time);
    }

    public void ShowStartPack()
    {
        if (BonusPackManager.IsStarterBought) Main.ShowPopupBonusSpecialPack();
        else Main.ShowPopupBonusStartPack();
    }
}
