using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Chains of three small gifts of one resource, taken one after the other for an ad or a few gems, with a growing wait between.
/// </summary>
public sealed class FreeStuffManager : Store<FreeStuffManager>
{
    const int Items = 3, WaitStep = 180;

    /// <summary>So much of a panel is worth at least the coins of a battle, or the tokens of a kilometre.</summary>
    const double CoinsOfABattle = 1000, TokensOfAKilometre = 20_000;

    readonly Dictionary<int, FreeStuffDBModel> rows = [];

    public Signal Changed { get; } = new();

    protected override void Load()
    {
        foreach (var row in Db.Table<FreeStuffDBModel>())
        {
            row.step = Math.Clamp(row.step, 0, Items - 1);
            rows[row.id] = row;
        }
    }

    public FreeStuffDBModel GetFreeStuffDBModel(int id) => rows.GetValueOrDefault(id) ?? new() { id = id, lastTimeClaim = "" };

    public static FreeStuffData.Panel PanelOf(FreeStuffType resource) =>
        Definitions.Get<FreeStuffData>().listFreeStuff.First(panel => panel.freeStuffType == resource);

    /// <summary>The place in the chain of the gift whose turn it is.</summary>
    public int StepOf(FreeStuffType resource) => GetFreeStuffDBModel((int)resource).step;

    /// <summary>The time until which the next gift has to wait; none if it can be had now.</summary>
    public DateTime? WaitsUntil(FreeStuffType resource)
    {
        var row = GetFreeStuffDBModel((int)resource);
        return PassedTime.EndOfWait(row.lastTimeClaim, (row.step + 1) * WaitStep);
    }

    public bool CanClaim(FreeStuffType resource, FreeStuffData.Item item) =>
        item._index == StepOf(resource) && WaitsUntil(resource) is null;

    public static double AmountOf(FreeStuffType resource, FreeStuffData.Item item)
    {
        double amount = item.amount * (Player.zoneID is >= 2 and var zone ? zone + Math.Max(zone - 5, 1) : 1);
        return Math.Max(amount, Math.Floor(resource switch
        {
            FreeStuffType.Coins => item.amount / CoinsOfABattle * BattlePay.Coins,
            FreeStuffType.Token => item.amount / TokensOfAKilometre * EndlessManager.Tuning.GetLevelToken2(EndlessManager.Row.numbKm),
            _ => 0
        }));
    }

    /// <summary>Gives the next gift and takes its gems, if it costs some; the ad of another has been seen.</summary>
    public bool ClaimPrize(FreeStuffType resource, FreeStuffData.Item item)
    {
        bool isBought = item.freeStuffType == ItemFreeStuffType.Cash;
        if (!CanClaim(resource, item) || (isBought && SpentOn(resource) is { } spend && !Wallet.TryPay(Price.Gems(item.cashBuy), spend)))
            return false;
        var row = GetFreeStuffDBModel((int)resource);
        (row.step, row.lastTimeClaim) = ((row.step + 1) % Items, PassedTime.Stamp);
        Db.Save(rows[row.id] = row);
        bool isExchange = isBought && resource is not (FreeStuffType.Cash or FreeStuffType.Scrap);
        var payout = new Payout(isExchange ? CurrencySource.ExchangeCash : CurrencySource.AdsFree);
        if (resource == FreeStuffType.Token) payout.GiveTokens(AmountOf(resource, item));
        else payout.Give(new Reward(KindOf(resource), 0, (long)AmountOf(resource, item)));
        payout.Show();
        Changed.RaiseLater();
        return true;
    }

    /// <summary>The purpose under which gems for a gift are booked; none for gems, which are not sold for gems.</summary>
    static CurrencySpendSource? SpentOn(FreeStuffType resource) => resource switch
    {
        FreeStuffType.Coins => CurrencySpendSource.ExchangeGold,
        FreeStuffType.Scrap => CurrencySpendSource.ExchangeScrap,
        FreeStuffType.ResearchPoints => CurrencySpendSource.ExchangeRP,
        FreeStuffType.Token => CurrencySpendSource.ExchangeToken,
        _ => null
    };

    static BonusItems.BonusItemType KindOf(FreeStuffType resource) => resource switch
    {
        FreeStuffType.Cash => Gem,
        FreeStuffType.Scrap => Scrap,
        FreeStuffType.ResearchPoints => ResearchPoint,
        _ => Coins
    };
}
