namespace Grimhold.Bench;

/// <summary>
/// Something that the player sees to whenever he is at home. It does what the buttons of one screen do, and only what he can pay.
/// </summary>
abstract class Habit
{
    static readonly Habit[] income = [new TakesGifts(), new DoesQuests(), new GoesHunting(), new WalksTheRoad(), new OpensCases()];

    /// <summary>The habits of who plays well. Income comes first; then what is dear and seldom, and levels take the rest.</summary>
    public static readonly Habit[] Sensible =
    [
        .. income, new BuysBargains(), new BuildsCastle(), new DoesResearch(), new Crafts(), new LeadsAllies(), new KeepsPets(),
        new ChoosesHeroes(), new KeepsWeapons(), new WearsGear(), new TrainsHeroes()
    ];

    /// <summary>The habits of who has not learnt yet what helps.</summary>
    public static readonly Habit[] Careless = [.. income, new SpendsBadly()];

    public abstract void Follow();

    /// <summary>The minutes that hunts and the road have taken on the way.</summary>
    protected static double Minutes { get; set; }

    /// <summary>Hands over the minutes that have come together since the last time.</summary>
    public static double TakeMinutes()
    {
        double minutes = Minutes;
        Minutes = 0;
        return minutes;
    }

    protected static bool IsOpen(string feature) => !FeatureLockData.Of(feature).IsLocked;

    /// <summary>Tells whether the player can pay it from that part of what he has.</summary>
    protected static bool IsSmall(Price price, double part) => price.Amount <= price.Currency.Balance * part;

    protected static bool IsSmall(IEnumerable<Price> prices, double part) => prices.All(price => IsSmall(price, part));
}
