using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>One opening of the road's prize board: what it offers, and its one draw.</summary>
public sealed class LuckyLootBox
{
    /// <summary>The slot of the tokens. They are no reward of the core, so it has an amount of its own.</summary>
    public const int TokenSlot = 0;

    static readonly Stored<string> shown = Stored.Text("TimeShowLuckySpin");
    const int SecondsBetween = 300, LeastTokens = 50_000;
    /// <summary>The part of a kilometre that its tokens are worth: an ad brings more than a single enemy drops.</summary>
    const double OfAKilometre = 0.5;

    /// <summary>The part of the draws up to which each slot wins; the scrap is only for show.</summary>
    static readonly float[] upTo = [0.4f, 0, 0.5f, 0.55f, 0.65f, 0.75f, 0.95f, 1];

    public double Tokens { get; }
    /// <summary>The prizes, by their slots.</summary>
    public Reward[] Prizes { get; }

    public static bool IsDue => PassedTime.EndOfWait(shown.Value, SecondsBetween) is null;

    public static void NoteShown() => shown.Value = PassedTime.Stamp;

    public LuckyLootBox()
    {
        int km = EndlessManager.Row.numbKm;
        var data = Definitions.Get<PopupLuckyLootBoxData>();
        var (weapons, heroes) = Player.zoneID switch
        {
            <= 4 => (data.listWeapon1, data.listhero1),
            <= 6 => (data.listWeapon2, data.listhero2),
            <= 8 => (data.listWeapon3, data.listhero3),
            <= 10 => (data.listWeapon4, data.listhero4),
            _ => (data.listWeapon5, data.listhero5)
        };
        int weapon = OneOf(weapons), hero = OneOf(heroes);
        Tokens = Math.Max(EndlessManager.Tuning.GetLevelToken2(km) * OfAKilometre, LeastTokens);
        Prizes =
        [
            default, Money(Scrap, 500), new(InGameSkill, 3, 2), new(MainHero, hero, 1),
            Money(ResearchPoint, 500), Money(Coins, 20_000), new(InGameSkill, 4, 3), new(ItemWeapon, weapon, 1)
        ];

        static Reward Money(BonusItems.BonusItemType kind, long least) => new(kind, 0, Math.Max(least, BattlePay.PrizeOf(kind)));

        static int OneOf(List<int> ids) => ids[Rand.Range(0, 20) % ids.Count];
    }

    /// <summary>The slot that a draw from 0 to 1 falls on.</summary>
    public static int SlotAt(float x) => Array.FindIndex(upTo, limit => x <= limit);

    /// <summary>Draws a slot and gives its prize. Answers the slot, and what shows the prize.</summary>
    public (int Slot, Action Show) Draw()
    {
        NoteShown();
        int slot = SlotAt(Rand.Value);
        if (slot == TokenSlot)
        {
            Player.IncreaseToken(Tokens, CurrencySource.LuckySpin);
            return (slot, () => Main.ShowPopupAddMoney(0, 0, 0, Tokens, 0, ""));
        }
        var prize = Prizes[slot];
        var hero = GameItemManager.GetInstance().Grant(prize, CurrencySource.LuckySpin);
        return (slot, prize.Kind == Coins ? () => Main.ShowPopupAddMoney(prize.Amount, 0, 0, 0, 0, "")
            : () => Main.ShowPopupGranted([(prize, hero)]));
    }
}
