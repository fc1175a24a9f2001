namespace Grimhold;

/// <summary>Christmas: reindeer that are caught in battle light a tree and open seven gifts. Each year begins with a dark tree.</summary>
public sealed class XMasEventManager() : SeasonEvent(Data.startDate, Data.endDate)
{
    static readonly Stored<int> year = Stored.Int("event.xmas.year");

    static XMasEventData Data => Definitions.Get<XMasEventData>();

    public static XMasEventManager GetInstance() => Seasons.GetInstance().Christmas;

    /// <summary>How many reindeer each gift costs.</summary>
    public IReadOnlyList<int> numbDeerValue => Data.numbDeerValue;

    /// <summary>
    /// The gifts, by the player's zone and VIP level when they were first asked for: one does not change while he looks at it.
    /// </summary>
    public IReadOnlyList<InAppModel> listItemEventPrize =>
        field ??= [.. numbDeerValue.Select((_, index) => Data.listItemEventPrize.First(gift =>
            gift.id == index && Player.zoneID >= gift.minZone && Player.zoneID <= gift.maxZone && Player.vipLevel >= gift.vipLevel))];

    public override string Term => "xmas";
    protected override TimeSpan Lingers => TimeSpan.FromDays(5);
    public override Sprite? Icon => Sprites.Get("ui/event_tree");
    public override (double, double, string) Progress => (Deer, Goal, $"{Deer}/{Goal}");
    public override int Waiting
    {
        get
        {
            int waiting = 0;
            for (int i = IsShown ? Reached : 0; i > 0; i--)
                if (!IsClaimed(i - 1)) waiting++;
            return waiting;
        }
    }

    public override void Open() => Main.ShowPopupXMasEvent();

    public override Node BattleWidget
    {
        get
        {
            Renew(); // before the first reindeer of the year is caught
            return Templates.Get("ChristmasHud");
        }
    }

    public int Deer
    {
        get
        {
            Renew();
            return XmasEventDBAssetData.GetXMasDeer();
        }
    }

    /// <summary>How many gifts the reindeer suffice for.</summary>
    public int Reached
    {
        get
        {
            int deer = Deer;
            return numbDeerValue.Count(needed => needed <= deer);
        }
    }

    /// <summary>The index of the gift that comes next; the last one once all are reached.</summary>
    public int Next => Math.Min(Reached, numbDeerValue.Count - 1);
    public int Goal => numbDeerValue[Next];

    public bool IsClaimed(int index) => XmasEventDBAssetData.GetXMasPrizeStatus(index) != 0;
    public bool CanClaim(int index) => IsShown && index < Reached && !IsClaimed(index);

    /// <summary>
    /// Notes the gift as claimed and grants its money. The caller grants the rest in the same frame. None if it is not due.
    /// </summary>
    public InAppModel? Claim(int index)
    {
        if (!CanClaim(index)) return null;
        XmasEventDBAssetData.SetXMasPrizeStatus(1, index);
        var prize = listItemEventPrize[index];
        foreach (var money in MoneyOf(prize)) GameItemManager.GetInstance().Grant(money, CurrencySource.EventXmas);
        Changed.RaiseLater();
        return prize;
    }

    public static IEnumerable<Reward> MoneyOf(InAppModel prize) => new Reward[]
    {
        new(BonusItems.BonusItemType.Coins, 0, (long)prize.coins),
        new(BonusItems.BonusItemType.Gem, 0, prize.gem),
        new(BonusItems.BonusItemType.ResearchPoint, 0, (long)prize.reSearchPoint)
    }.Where(money => money.Amount > 0);

    /// <summary>Begins the tree of a new year.</summary>
    void Renew()
    {
        if (IsShown) TakeUp(Year);
    }

    public override void BeginDay() => TakeUp(IsShown ? Year : 0);

    /// <summary>
    /// Takes up the tree of a year; 0 for none. That of another one is put aside: a clock that comes back to it finds it as it was, and
    /// nothing is lost or paid twice.
    /// </summary>
    void TakeUp(int next)
    {
        int stored = year.Value;
        if (stored == next) return;
        if (stored != 0) LeaveRest();
        year.Value = next;
        XmasEventDBAssetData.SetXMasDeer(Exchange("deer", XmasEventDBAssetData.GetXMasDeer()));
        for (int i = 0; i < numbDeerValue.Count; i++)
            XmasEventDBAssetData.SetXMasPrizeStatus(Exchange($"prize{i}", XmasEventDBAssetData.GetXMasPrizeStatus(i)), i);

        int Exchange(string what, int value)
        {
            if (stored != 0 && value != 0) Property.SetInt($"event.xmas.{stored}.{what}", value);
            return Property.GetInt($"event.xmas.{next}.{what}");
        }
    }

    void LeaveRest()
    {
        for (int i = 0; i < numbDeerValue.Count; i++)
        {
            if (IsClaimed(i) || XmasEventDBAssetData.GetXMasDeer() < numbDeerValue[i]) continue;
            XmasEventDBAssetData.SetXMasPrizeStatus(1, i);
            SeasonRest.Add([.. MoneyOf(listItemEventPrize[i]), .. listItemEventPrize[i].listBonusItems.Select(Reward.Of)]);
        }
    }
}
