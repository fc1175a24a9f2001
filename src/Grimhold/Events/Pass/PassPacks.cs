namespace Grimhold;

/// <summary>The packs that are sold for the two passes: their golden tracks, and the anniversary's tiers and candles.</summary>
sealed class PassPacks : PackRule
{
    const float CheerFor = 10;

    static EventPass PassOf(int packID) =>
        packID == LunarNewYearEventManager.GoldenPack ? LunarNewYearEventManager.GetInstance() : EventDataManager.GetInstance();

    static List<StorePackData.Pack> CandlePacks =>
        Definitions.Get<StorePackData>().listStorePackID.Find(screen => screen.name == nameof(CandleShopCell))?.listPack ?? [];

    /// <summary>How many candles a pack holds; 0 for one of another kind.</summary>
    public static int Candles(int packID) => CandlePacks.Find(pack => pack.packID == packID)?.candle ?? 0;

    /// <summary>The catalogue's price in dollars.</summary>
    public static double PriceOf(int packID) => IAPMoneyController.Instance().GetTarrifWithID(packID)!._money;

    /// <summary>What the cheapest packs of candles cost that bring at least so many points.</summary>
    public static double PriceOfPoints(int points) => points <= 0 ? 0 : CandlePacks.Min(pack =>
        PriceOf(pack.packID) + PriceOfPoints(points - EventDataManager.GetInstance().PointsOf(pack.candle)));

    public override bool Covers(int packID) => packID is EventDataManager.GoldenPack or LunarNewYearEventManager.GoldenPack
        || PassTier.Of(packID) is not null || Candles(packID) > 0;

    public override bool IsOver(int packID, DateTime bought) => PassOf(packID).IsOverSince(bought);

    public override void Grant(Purchase purchase) => PassOf(purchase.PackID).Credit(purchase.PackID);

    /// <summary>Shows nothing more: an open pass shows the change itself.</summary>
    public override bool Show(Purchase purchase)
    {
        if (PassOf(purchase.PackID) is var pass && pass.HasKept(purchase.PackID))
        {
            Main.ShowAlert("", pass switch
            {
                { IsShown: true, IsFull: true } => Texts.Get("pass_full"),
                { IsShown: true, IsGolden: true } => Texts.Get("pass_is_golden"),
                _ => Texts.Get("pass_next_time"),
            });
            return true;
        }
        if (Scene.Single<EventPassUI>() is not { Node.IsActive: true }) return false;
        PopupManager.CreateNewInstance("PassCheer").Destroy(CheerFor, real: true);
        SoundManager.GetInstance().PlaySound(SoundManager.YouWin, 1);
        return true;
    }
}
