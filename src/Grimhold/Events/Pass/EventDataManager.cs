namespace Grimhold;

/// <summary>The event of the castle's birthday: a pass with levels, three tiers to buy, and candles.</summary>
public sealed class EventDataManager() : EventPass(Definitions.Get<BattlePassAssetData>("BattlePassAssetData"))
{
    public const int GoldenPack = 4002, PointsALevel = 20, CandlesFrom = 180;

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
        (Points, Steps[^1].battlePoint, Texts.Format("pass_level", Points / PointsALevel + 1));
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
    public int GainOf(PassTier tier) => tier.IsOwned ? 0 : Math.Min(tier.Points, PointsLeft);

    /// <summary>Tells whether a tier brings something that the player lacks, and that the cheaper one before it would not bring.</summary>
    public bool Sells(PassTier tier) =>
        !IsFull && (GainOf(tier) > GainOf(PassTier.All[tier.Level - 1]) || tier.Level == 1 && !IsGolden && CanUseGold);

    public void AddTier(PassTier tier)
    {
        Raise(Row, tier);
        AddPoints(tier.Points);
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

    protected override bool CanUse(int packID) => base.CanUse(packID) && (!IsFull || !IsGolden && PassPacks.Candles(packID) == 0);

    protected override void Give(int packID)
    {
        if (packID == SecondDagger.PackID) AddSecondDagger();
        else if (PassTier.Of(packID) is { } tier) AddTier(tier);
        else if (PassPacks.Candles(packID) is > 0 and var points) AddPoints(points);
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
