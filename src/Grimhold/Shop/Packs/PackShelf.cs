namespace Grimhold;

/// <summary>Decides which pack a cell of the shop holds, and whether it is there at all.</summary>
public sealed class PackShelf : Store<PackShelf>
{
    public const int Starter1 = 20, Starter2 = 21;
    const int StarterSeconds = 72 * 3600;

    /// <summary>How far the passed time is before the clock once that has stood in a wrong year.</summary>
    static readonly TimeSpan wrongYear = TimeSpan.FromDays(30);

    static readonly Stored<bool> hasEnded = Stored.Switch("Buy_starter_pack");
    static readonly int[] eventPackID = [4000, 3011, 3006, 3007, 3012, 3008, 3009, 3010];

    /// <summary>The packs that took the place of a starter pack which ended in this run.</summary>
    readonly Dictionary<int, int> successors = [];

    static bool IsOwned(int pack) => IAPStoreManager.GetInstance().CheckIAPPackage(pack);

    // ---------------------------------------------------------------- starter packs

    public static bool IsStarter(int pack) => pack is Starter1 or Starter2;
    public static StoredCountdown TimeOf(int starter) => StoredCountdown.Under(TimeKey(starter), StarterSeconds);
    static string TimeKey(int starter) => $"starter_pack{starter}";

    /// <summary>
    /// Tells whether the clock, in a wrong year, has ended an offer that began by the right one. What begins afterwards is noted by the
    /// passed time, and so never counts.
    /// </summary>
    static bool WasCutShort(int starter) => !IsOwned(starter) && PassedTime.Now - Clock.Now > wrongYear
        && Clock.TryRead(Property.GetText(TimeKey(starter)), out var start) && start <= Clock.Now;

    static bool HasEnded(int starter) => hasEnded[NumberOf(starter)];
    static int NumberOf(int starter) => starter - Starter1 + 1;

    /// <summary>Takes a starter pack off its cell: it was bought, or its time is over.</summary>
    public void End(int starter)
    {
        if (HasEnded(starter)) return;
        hasEnded[NumberOf(starter)] = true;
        successors[starter] = DrawSuccessor();
    }

    int DrawSuccessor()
    {
        int pack;
        do pack = Rand.Range(30, 39);
        while (successors.ContainsValue(pack) || HeroPacks.HoldsOwnedHero(pack));
        return pack;
    }

    void BeginAnew(int starter)
    {
        hasEnded[NumberOf(starter)] = false;
        successors.Remove(starter);
        TimeOf(starter).Restart();
    }

    /// <summary>The pack in a cell that was made for another one. A starter pack makes way for a bonus pack; any other stays.</summary>
    public int InPlaceOf(int pack)
    {
        if (!IsStarter(pack)) return pack;
        if (WasCutShort(pack)) BeginAnew(pack);
        if (!HasEnded(pack) && !TimeOf(pack).IsOver) return pack;
        End(pack);
        int successor = successors.GetValueOrDefault(pack, pack == Starter1 ? 37 : 38);
        return HeroPacks.HoldsOwnedHero(successor) ? successors[pack] = DrawSuccessor() : successor;
    }

    // ---------------------------------------------------------------- heroes and events

    /// <summary>
    /// Tells whether a pack is offered: its hero is still missing. Two heroes wait for the player to come far enough, and their weapons for
    /// them.
    /// </summary>
    public static bool IsOffered(int pack) => pack switch
    {
        3002 or 3003 => !HeroPacks.IsOwned(pack)
            && (StagePlace.Cleared.Index >= Remote.heroPackLevelUnLock || HasEnded(Starter1) || HasEnded(Starter2)),
        3004 => HeroPacks.IsOwned(3002),
        3005 => HeroPacks.IsOwned(3003),
        _ => !HeroPacks.HoldsOwnedHero(pack)
    };

    /// <summary>
    /// The first pack of the events that has something new for the player, from the second of its list on; any without a hero, if none has.
    /// </summary>
    public static int EventPack()
    {
        if (Player.zoneID <= 5 && !IsOwned(eventPackID[0])) return eventPackID[0];
        bool isLate = Player.zoneID >= 10;
        var packs = isLate ? eventPackID : IAPOfferManager.listBonusPackWeaponHigh;
        foreach (int pack in packs.Skip(1))
            if (!HeroPacks.IsOwned(pack)) return pack;
        int draw = Rand.Range(1, 10);
        return isLate ? packs[draw % 4 + 3] : Rand.Of(packs.Where(pack => !HeroPacks.HoldsOwnedHero(pack)).ToList());
    }
}
