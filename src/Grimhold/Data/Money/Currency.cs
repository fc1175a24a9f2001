using System.Reflection;

namespace Grimhold;

/// <summary>
/// Something that prices are in. A feature with money of its own adds a part of this class in its folder, and calls
/// <c>Wallet.Changed.RaiseLater()</c> where it writes the balance.
/// </summary>
/// <param name="icon">The picture beside its amounts.</param>
/// <param name="balance">What the player has.</param>
/// <param name="take">Subtracts an amount that the player has, and writes the rest to the save.</param>
/// <param name="refusal">
/// The term of the alert that tells the player that he has too little of it; none for money that has a popup of its own for that.
/// </param>
/// <param name="isWhole">Prices lose their fraction.</param>
public sealed partial class Currency([Names("picture")] string icon, Func<double> balance, Action<double, CurrencySpendSource> take,
    [Names("term")] string? refusal = null, bool isWhole = true)
{
    public static readonly Currency Coins = new("ui/icon_coin", () => Player.money,
        (amount, source) => Player.DecreaseMoney(amount, source));

    public static readonly Currency Gems = new("ui/icon_gem", () => Player.diamond,
        (amount, source) => Player.DecreaseDiamond((int)amount, source));

    public static readonly Currency Scrap = new("ui/icon_scrap", () => Player.scrap,
        (amount, source) => Player.DecreaseScrap(amount, source), "alert_no_scrap_upgrade", isWhole: false);

    public static readonly Currency ResearchPoints = new("ui/icon_research", () => Player.reSearchPoint,
        (amount, source) => Player.DecreaseReSearchPoint(amount, source), "alert_no_rp_point", isWhole: false);

    /// <summary>The money of the endless mode.</summary>
    public static readonly Currency Tokens = new("ui/icon_token", () => Player.token,
        (amount, source) => Player.DecreaseToken(amount, source), "alert_no_token_upgrade", isWhole: false);

    public static readonly Currency VipTokens = new("ui/icon_golden_star", () => Player.goldenStar,
        (amount, source) => Player.DecreaseVipToken((int)amount, source), "alert_no_vip_token_upgrade");

    public static readonly Currency Stamina = new("ui/icon_stamina", () => Player.stamina,
        (amount, _) => Player.DecreaseStamina((long)amount, CurrencyDestination.Ingame), "alert_out_food");

    public static readonly Currency PvpEnergy = new("ui/icon_pvp_energy", () => Player.pvpEnergy,
        (amount, source) => Player.DecreasePvpEnergy((int)amount, source), "pvp_energy_text");

    public static readonly Currency PvpPoints = new("ui/icon_pvp_point", () => Player.pvpPoint,
        (amount, source) => Player.DecreasePvpPoint((int)amount, source), "alert_no_pvp_punch");

    /// <summary>The currency of a kind of money, as definitions name it.</summary>
    public static Currency Of(MoneyType type) => type switch
    {
        MoneyType.Gem => Gems,
        MoneyType.Coin => Coins,
        MoneyType.ResearchPoint => ResearchPoints,
        MoneyType.Scrap => Scrap,
        MoneyType.Token => Tokens,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "no kind of money")
    };

    /// <summary>The currency of a name, as templates write it: "Gems".</summary>
    public static Currency Parse(string name, IFormatProvider? _provider)
    {
        var all = typeof(Currency).GetFields(BindingFlags.Public | BindingFlags.Static);
        return (Currency?)all.FirstOrDefault(one => one.Name == name)?.GetValue(null)
            ?? throw new FormatException($"\"{name}\" is no money{Nearest.Hint(name, all.Select(one => one.Name))}");
    }

    public Sprite Icon => Sprites.Get(icon);
    public double Balance => balance();
    public bool IsWhole => isWhole;

    /// <summary>Subtracts an amount. Only the wallet may call it, which checks first whether the player has so much.</summary>
    internal void Take(double amount, CurrencySpendSource source) => take(amount, source);

    /// <summary>The term of the alert that tells the player that he has too little of it; none for money with a popup of its own.</summary>
    internal string? Refusal => refusal;
}
