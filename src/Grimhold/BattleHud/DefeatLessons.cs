namespace Grimhold;

/// <summary>Remembers what defeats have taught, and what the player has just asked to be shown.</summary>
public sealed class DefeatLessons : Store<DefeatLessons>
{
    const string Heard = "defeat.tips";
    /// <summary>The age of a tip that he has never heard.</summary>
    const int Unheard = 20;
    /// <summary>How slowly a tip regains its weight: the one told last has a sixteenth of it, and that before seven others half.</summary>
    const float Fades = 8;

    /// <summary>
    /// The tips that were told; the one told last comes last. The next evening goes on from there: else each would begin with the same few.
    /// </summary>
    readonly List<DefeatTip> told = [.. Prefs.GetText(Heard).Split(' ').Select(tip => Enum.TryParse(tip, out DefeatTip known) ? known : 0)
        .Where(Enum.IsDefined).Distinct()];

    /// <summary>What the next try shall begin with.</summary>
    Advice asked;
    /// <summary>What the player then had of the money that the tip is about.</summary>
    double purse;
    /// <summary>What a winner has heard since the last defeat. It is not noted, for it may be what helps most after the next one.</summary>
    DefeatTip toldWinner;

    /// <summary>What this battle has begun with; the lesson on it leads to the same hero or battle item.</summary>
    public Advice Shown { get; private set; }

    /// <summary>Tells whether the player comes home because he has pressed a tip.</summary>
    public bool IsFollowed { get; set; }

    /// <summary>The hero whom the home screen shows first.</summary>
    public CharacterModel? Hero { get; set; }

    /// <summary>The tip that the home screen shall follow, by opening what it is about.</summary>
    public Advice AtHome { get; set; }

    /// <summary>
    /// Chooses what helps most, the best first. What has lately been told counts less: it comes first again at once only if it is by far
    /// the best.
    /// </summary>
    public List<Advice> Tell(IEnumerable<Advice> all, int most = 1)
    {
        var best = Choose([.. all.DefaultIfEmpty(new(DefeatTip.Tap, 0)).OrderByDescending(Weight)], most);
        List<DefeatTip> now = [.. best.OrderBy(Weight).Select(one => one.Tip)];
        told.RemoveAll(now.Contains);
        told.AddRange(now);
        toldWinner = DefeatTip.None;
        Prefs.SetText(Heard, string.Join(' ', told));
        return best;
    }

    /// <summary>Takes the best of all that can be followed together. Levels take what coins the others leave, or give way.</summary>
    static List<Advice> Choose(List<Advice> all, int most)
    {
        List<Advice> best = [];
        foreach (var one in all)
            if (best.Count < most && !best.Exists(other => ExcludeEachOther(one, other)) && CanPay([.. best, one])) best.Add(one);
        int at = best.FindIndex(one => AfterIt(one.Tip).HasFlag(Spent.Coins));
        if (at < 0) return best;
        var training = best[at];
        best.RemoveAt(at);
        double taken = best.Sum(one => one.Coins);
        var tokens = best.Find(one => one.Tip == DefeatTip.Tokens && one.Hero == training.Hero);
        int already = tokens.Hero is { } hero ? tokens.Level - hero.level : 0;
        if (taken > 0 || already > 0)
        {
            int level = GrowthAdvice.LevelWith(training, Player.money - taken, already);
            if (level <= training.Hero!.level + already) return Choose(all.FindAll(one => one != training), most);
            training = training with { Level = level };
        }
        best.Insert(Math.Max(at, best.FindLastIndex(ComesBeforeLevels) + 1), training);
        return best;
    }

    public Advice TellWinner(List<Advice> all)
    {
        var best = all.MaxBy(Weight);
        toldWinner = best.Tip;
        return best;
    }

    public bool WasToldLast(DefeatTip tip) => tip == (toldWinner == DefeatTip.None ? told.LastOrDefault() : toldWinner);

    /// <summary>What somebody has used up when he has done what a tip says.</summary>
    [Flags]
    enum Spent { Nothing, Coins = 1, Scrap = 2, Cards = 4, SparePets = 8, SpareWeapons = 16, Gems = 32, Place = 64, ResearchPoints = 128 }

    static Spent AfterIt(DefeatTip tip) => tip switch
    {
        DefeatTip.LevelUp => Spent.Coins,
        DefeatTip.Successor => Spent.Coins | Spent.Cards | Spent.Place,
        DefeatTip.Swap or DefeatTip.FreePlace => Spent.Place,
        DefeatTip.Evolve => Spent.Cards,
        DefeatTip.UpgradeWeapon => Spent.Scrap,
        DefeatTip.BetterWeapon => Spent.Scrap | Spent.SpareWeapons,
        DefeatTip.Fuse => Spent.SpareWeapons,
        DefeatTip.Skill or DefeatTip.RaisePet => Spent.Gems,
        DefeatTip.Pet or DefeatTip.FusePet => Spent.SparePets,
        DefeatTip.Research or DefeatTip.Perk => Spent.ResearchPoints,
        _ => Spent.Nothing
    };

    /// <summary>Tells whether one of two tips would have to be broken, or would have been followed in vain.</summary>
    static bool ExcludeEachOther(Advice one, Advice other) => (AfterIt(one.Tip) & AfterIt(other.Tip)) != 0
        || ChangesGear(one.Tip) && ChangesGear(other.Tip) && one.Hero == other.Hero || TakesKeys(one) && TakesKeys(other)
        || SendsHome(one, other) || SendsHome(other, one) || ChangesAllies(one, other) || ChangesAllies(other, one);

    /// <summary>Tells whether there is enough for all. What a hero's next levels take is not counted: they come last.</summary>
    static bool CanPay(List<Advice> all) =>
        all.Count == 1 || all.Sum(one => one.Coins) <= Player.money && all.Sum(one => one.Gems) <= Player.diamond;

    /// <summary>Tells whether a tip takes the hero off the wall whom another one is about.</summary>
    static bool SendsHome(Advice one, Advice other) => one.Tip is DefeatTip.Swap or DefeatTip.Successor
        && other.Hero is { isSupport: false } hero && hero.charID == one.ID;

    /// <summary>Who takes another ally's place shall not have taken a free one, and who leaves needs no more levels.</summary>
    static bool ChangesAllies(Advice one, Advice other) =>
        one.Tip == DefeatTip.SwapAlly && other.Tip is DefeatTip.Castle or DefeatTip.RaiseAlly;

    static bool TakesKeys(Advice one) => one is { Tip: DefeatTip.Keys } or { Tip: DefeatTip.Cards or DefeatTip.Chests, Gems: 0, Coins: 0 };

    static bool ChangesGear(DefeatTip tip) => tip is DefeatTip.Gear or DefeatTip.UpgradeGear;

    /// <summary>
    /// A hero's levels take all coins, so they are told after what needs a part of them; and after those for tokens, whose number would be
    /// passed already.
    /// </summary>
    static bool ComesBeforeLevels(Advice one) => one is { Coins: > 0 } or { Tip: DefeatTip.Tokens };

    double Weight(Advice one) => one.Gain * (Age(one.Tip) + 0.5) / (Age(one.Tip) + Fades);

    /// <summary>How many tips were told since this one.</summary>
    int Age(DefeatTip tip) => told.IndexOf(tip) is >= 0 and var at ? told.Count - 1 - at : Unheard;

    /// <summary>Lets the next try begin with a tip.</summary>
    public void ShowInBattle(Advice tip)
    {
        asked = tip;
        purse = PurseOf(tip.Tip);
    }

    static double PurseOf(DefeatTip tip) => tip == DefeatTip.UpgradeWeapon ? Player.scrap : Player.money;

    /// <summary>
    /// Takes the tip with which the battle shall begin, once; none if the player has found by himself where to spend. What was asked for at
    /// home is forgotten over it.
    /// </summary>
    public DefeatTip TakeAsked()
    {
        Shown = PurseOf(asked.Tip) < purse ? default : asked;
        asked = AtHome = default;
        return Shown.Tip;
    }
}
