using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Packs the crates that fall in battles.</summary>
public sealed class AirDropManager : Store<AirDropManager>
{
    /// <summary>Whether the next crate is the lesson's.</summary>
    internal static readonly Stored<bool> IsLesson = Stored.Switch("Free_Airdrop");
    /// <summary>Whether the lesson's crate was opened in a battle that nobody has lost: whoever breaks off gets no second one.</summary>
    internal static readonly Stored<bool> LessonIsPaid = Stored.Switch("airdrop.lesson");
    static readonly Stored<int> crates = Stored.Int("NumbAirDrop");

    /// <summary>How many crates were called and not opened yet: each further battle brings one of them again.</summary>
    internal static readonly Stored<int> Called = Stored.Int("airdrop.called", least: 0);

    /// <summary>So many first crates are generous, and hold an epic load.</summary>
    const int FirstEpics = 3;
    const int Barrier = 1;

    readonly record struct Counts(int Main, int MostMain, int Extra);

    /// <summary>How many things a crate holds, by its rarity.</summary>
    static readonly Counts[] counts = [new(1, 1, 2), new(2, 2, 3), new(2, 3, 4), new(2, 3, 4)];

    /// <summary>What a goose brings at most while levels are cheap, and a crate or a drone at least: they cost gems or an ad.</summary>
    internal const double FirstHelp = 800;

    /// <summary>
    /// The most that crate, drone and goose bring. However dear a hero's levels are, a few gems or an ad would else always bring the next
    /// two, or ten where the first of them costs tenfold.
    /// </summary>
    internal static double MostHelp => BattleWaves.Running?.MostHelp ?? BattlePay.Coins;

    /// <summary>The coins of a crate or a drone: two levels of the dearest hero, if they are worth it.</summary>
    internal static double HelpCoins => Math.Min(Math.Max(Castle?.GetHeroHelpCoinsUpgrade() ?? 10000, FirstHelp), MostHelp);

    static Reward SomeCoins => new(Coins, 0, (long)HelpCoins);
    static int FewGems => Rand.Range(5, 10);

    public AirdropData GetNewAirDropData()
    {
        int before = crates.Value++;
        if (Called.Value > 0) Called.Value--;
        bool isLesson = IsLesson.Value;
        IsLesson.Value = false;
        if (isLesson)
        {
            LessonIsPaid.Value = true;
            return FirstTime();
        }
        var drop = new AirdropData { rareType = before < FirstEpics ? GameItemsType.Epic : Draw() };
        var count = counts[(int)drop.rareType];
        Fill(drop.listCurItemModel, Rand.Range(count.Main, count.MostMain + 1));
        Fill(drop.listExtraItemModel, count.Extra);
        return drop;
    }

    static GameItemsType Draw() => Rand.Value switch
    {
        < 0.6f => GameItemsType.Common,
        < 0.85f => GameItemsType.Rare,
        < 0.95f => GameItemsType.Epic,
        _ => GameItemsType.Legendary
    };

    /// <summary>The crate for who learns what battle items are.</summary>
    static AirdropData FirstTime() => new()
    {
        rareType = GameItemsType.Epic,
        listCurItemModel = [SomeCoins, new(Gem, 0, FewGems)],
        listExtraItemModel = [SomeCoins, new(Gem, 0, FewGems), new(InGameSkill, 3, 1), new(InGameSkill, 4, 1), new(InGameSkill, 5, 1)]
    };

    /// <summary>What the help drone brings.</summary>
    public AirdropData GetDroneAirDrop()
    {
        var drop = new AirdropData { listExtraItemModel = [SomeCoins] };
        for (int i = 0; i < 2; i++) drop.listExtraItemModel.Add(BattleItem(drop.listExtraItemModel));
        return drop;
    }

    /// <summary>Fills a list of rewards: mostly coins first, gems second, research points then; battle items in their place.</summary>
    static void Fill(List<Reward> list, int count)
    {
        for (int place = 0; place < count; place++)
        {
            float drawn = Rand.Value;
            list.Add(place switch
            {
                0 when drawn < 0.9f => SomeCoins,
                1 when drawn < 0.5f => new(Gem, 0, FewGems),
                >= 2 when drawn < 0.3f => new(ResearchPoint, 0, Math.Max(Rand.Range(5, 10) * 10, BattlePay.PrizeOf(ResearchPoint))),
                _ => BattleItem(list)
            });
        }
    }

    /// <summary>Draws a battle item. None comes twice in a list; when all are there, a barrier does.</summary>
    static Reward BattleItem(List<Reward> list)
    {
        var barrier = new Reward(InGameItem, Barrier, 1);
        if (Rand.Range(0, 2) == 1) return barrier;
        int[] left = [.. Enumerable.Range(2, 3).Where(id => !list.Exists(r => r.Kind == InGameSkill && r.Id == id))];
        return left.Length > 0 ? new(InGameSkill, Rand.Of(left), 1) : barrier;
    }
}
