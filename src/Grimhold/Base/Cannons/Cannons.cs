namespace Grimhold;

/// <summary>What cannons and their levels cost, and buying them. At home levels cost research points, in battle as many coins.</summary>
public sealed class Cannons : Store<Cannons>
{
    public static readonly Price TokenPrice = new(Currency.VipTokens, GameConstant.vipTokenUnlockCannon),
        LevelTokenPrice = new(Currency.VipTokens, GameConstant.vipTokenUpgradeCannon);

    /// <summary>Raised when a cannon is new on the wall, or has a level more.</summary>
    public Signal<CannonModel> Changed { get; } = new();

    /// <summary>The cannon that can be unlocked next: at home they come in their order.</summary>
    public static CannonModel? Next => CannonManager.GetInstance().listCannonModel.Find(static cannon => !cannon.isUnlock);

    public static bool IsReached(CannonModel cannon) => StagePlace.Cleared.Index >= cannon.levelUnLock;

    public static bool IsFree(CannonModel cannon) => cannon is { unlockCoins: 0, unlockGem: 0, unlockResearchPoint: 0 };

    /// <summary>The prices of a cannon that are more than nothing.</summary>
    public static Price[] PricesOf(CannonModel cannon, bool inBattle = false) =>
        Array.FindAll([Price.Coins(cannon.unlockCoins), Price.Gems(cannon.unlockGem),
            new Price(Currency.ResearchPoints, inBattle ? 0 : cannon.unlockResearchPoint)], price => price.Amount > 0);

    public static Price LevelPrice(CannonModel cannon, Currency currency) =>
        new(currency, Math.Round(Math.Pow(1.07f, cannon.level - 1) * cannon.Row.goldLvUp));

    /// <summary>Buys a cannon. False if the player was told why he can't have it.</summary>
    public bool Unlock(CannonModel cannon, Price[] prices, [Names("term")] string? refusal = null)
    {
        if (cannon.isUnlock) return false;
        if (!IsReached(cannon))
        {
            Main.ShowAlert("", Texts.Format("alert_pass_level", cannon.levelUnLock));
            return false;
        }
        if (!Wallet.TryPay(prices, CurrencySpendSource.UnlockCannon, refusal)) return false;
        CannonManager.GetInstance().UnlockCannon(cannon);
        Changed.Raise(cannon);
        return true;
    }

    /// <summary>Buys a level for a cannon, of which there is no last one. False if the player was told why he can't have it.</summary>
    public bool Raise(CannonModel cannon, Price price, [Names("term")] string? refusal = null)
    {
        var owned = CannonManager.GetInstance();
        if (owned.listCannonDBModel.Find(row => row.id == cannon.id) is not { } saved
            || !Wallet.TryPay(price, CurrencySpendSource.UpgradeItem, refusal)) return false;
        saved.level++;
        owned.UpdateCannonDB(saved);
        Changed.Raise(cannon);
        return true;
    }
}
