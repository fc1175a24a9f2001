namespace Grimhold;

/// <summary>The event of the castle's birthday: a pass with levels, three tiers to buy, and candles.</summary>
public sealed class EventDataManager() : EventPass(Definitions.Get<BattlePassAssetData>("BattlePassAssetData"))
{
    public const int GoldenPack = 4002, PointsALevel = 20;

    /// <summary>Candles are sold once the player has come as far as so many of them lead.</summary>
    const int CandlesFrom = 9;

    /// <summary>Nothing costs more than so many times what candles cost that bring the same.</summary>
    const int MostOfCandles = 2;

    public static EventDataManager GetInstance() => Seasons.GetInstance().Anniversary;

    Event1YearDBModel Row => (Event1YearDBModel)GetEventDataMode();

    public PassTier Tier => PassTier.All.ElementAtOrDefault(Row.vipLevel) ?? PassTier.All[0];
    public override int PackID => GoldenPack;
    public override bool CatchesBoxes => Tier.Level == PassTier.Top;

    /// <summary>Tells whether the second dagger was bought. It is kept here, and serves the knife game of both events.</summary>
    public bool HasTwoDaggers => Row.x2Knife >= 1;

    public override Sprite? Icon => Sprites.Get("ui/event_anniversary");
    public override Node BattleWidget => Templates.Get("AnniversaryHud");
    public override (double, double, string) Progress =>
        (Points, Length, Texts.Format("pass_level", Points / PointsALevel + 1));
    public override void Open() => Main.ShowPopupEvent1Year();

    /// <summary>The level that the player works on, and the points he has for it. A full bar stays until its step is claimed.</summary>
    public (int Level, int Points) Level
    {
        get
        {
            if (IsFull) return (Steps.Count, PointsALevel);
            var (whole, rest) = Math.DivRem(Points, PointsALevel);
            bool isFull = rest == 0 && (whole == 0 ? Row.freeGift == "" : Row.giftID < whole);
            return isFull ? (whole + 1, PointsALevel) : (whole + 2, rest);
        }
    }

    /// <summary>The points that buying a tier would bring to this pass.</summary>
    public int GainOf(PassTier tier) => tier.IsOwned ? 0 : Math.Min(PointsOf(tier.Candles), PointsLeft);

    /// <summary>Tells whether a tier is worth its price: its points, the golden track for who lacks it, and its boxes.</summary>
    public bool Sells(PassTier tier)
    {
        if (IsFull || tier.Level <= Tier.Level) return false;
        if (tier.Candles == 0) return SellsGold;
        double ofPoints = PassPacks.PriceOf(tier.PackID) - (IsGolden ? 0 : PassPacks.PriceOf(GoldenPack));
        return ofPoints <= MostOfCandles * PassPacks.PriceOfPoints(GainOf(tier)) && (tier.Level < PassTier.Top || HasRoomFor(tier));
    }

    /// <summary>Tells whether the boxes of a tier come for more than this evening, and the pass needs them.</summary>
    bool HasRoomFor(PassTier tier) =>
        Season.End - Clock.Now > TimeSpan.FromDays(1) && PointsLeft - GainOf(tier) >= tier.Allowance;

    /// <summary>Tells whether any tier is on sale.</summary>
    public bool SellsTiers => PassTier.All.Any(Sells);

    /// <summary>Tells whether candles are on sale.</summary>
    public bool SellsCandles => !IsFull && Points >= PointsOf(CandlesFrom);

    /// <summary>
    /// Tells whether the pass has room for so many candles. One alone may go a little beyond the end, and is always to be had: two lead to
    /// a further step from anywhere.
    /// </summary>
    public bool SellsCandle(int candles) => SellsCandles && (candles == 1 || PointsOf(candles) <= PointsLeft);

    public void AddTier(PassTier tier)
    {
        Raise(Row, tier);
        AddPoints(PointsOf(tier.Candles));
    }

    static void Raise(Event1YearDBModel row, PassTier tier)
    {
        row.battlePass = 1;
        row.vipLevel = Math.Max(row.vipLevel, tier.Level);
    }

    public void AddSecondDagger()
    {
        Row.x2Knife = 1;
        UpdateEventData();
    }

    protected override double RawDelay(int ticketsToday, double secondsSinceLast) =>
        ticketsToday > Tier.Allowance ? Tier.DelayBeyond(ticketsToday - Tier.Allowance) : Tier.Delay - secondsSinceLast;

    protected override IPassRecord? Read()
    {
        if (Db.First<Event1YearDBModel>() is not { } row) return null;
        foreach (var tier in PassTier.All.Skip(1).Where(tier => tier.IsOwned)) Raise(row, tier);
        return row;
    }

    protected override IPassRecord Blank() => new Event1YearDBModel();

    /// <summary>The first tier opens the golden track, and so is of use when that is.</summary>
    protected override bool CanUse(int packID) => base.CanUse(PassTier.Of(packID) is { Candles: 0 } ? PackID : packID)
        && (!IsFull || !IsGolden && PassPacks.Candles(packID) == 0);

    protected override void Give(int packID)
    {
        if (packID == SecondDagger.PackID) AddSecondDagger();
        else if (PassTier.Of(packID) is { } tier) AddTier(tier);
        else if (PassPacks.Candles(packID) is > 0 and var candles) AddPoints(PointsOf(candles));
        else base.Give(packID);
    }

    protected override void SellAgain(IReadOnlyCollection<int> paid)
    {
        foreach (var tier in PassTier.All.Skip(1).Where(tier => !paid.Contains(tier.PackID)))
            IAPStoreManager.GetInstance().RemoveTransactionID(tier.PackID);
    }

    protected override void Write(IPassRecord row) => Db.Save((Event1YearDBModel)row);
    protected override void Delete(IPassRecord row) => Db.Delete((Event1YearDBModel)row);
}
