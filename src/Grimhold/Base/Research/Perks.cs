namespace Grimhold;

/// <summary>What perks and their levels cost, and the ways to get them. Price and perk reach the save together.</summary>
public sealed class Perks : Store<Perks>
{
    public static readonly Price TokenPrice = new(Currency.VipTokens, GameConstant.vipTokenUnlockPerk),
        LevelTokenPrice = new(Currency.VipTokens, GameConstant.vipTokenUpgradePerk);

    /// <summary>Raised when the player has got or lost a perk.</summary>
    public Signal Learnt { get; } = new();
    /// <summary>Raised when a perk has a level more.</summary>
    public Signal Raised { get; } = new();

    public static List<ReSearchSkillModel> Owned => ZombieSaveGameManager.instance.listReSearchSkillModel;
    public static List<ReSearchSkillModel> All => GameAssetDataManager.instance.reSearchSkillAssetData.listReSearchSkill;
    public static bool AreAllOwned => Owned.Count >= All.Count;

    /// <summary>The player's own record of a perk, with its level.</summary>
    public static ReSearchSkillModel? OwnedAs(ReSearchSkillModel perk) => Owned.Find(owned => owned.skillID == perk.skillID);

    /// <summary>A record for show, with a level: definitions are shared, and have none.</summary>
    public static ReSearchSkillModel AtLevel(ReSearchSkillModel definition, int level)
    {
        var perk = new ReSearchSkillModel { curLevel = level };
        perk.CopyFromOther(definition);
        return perk;
    }

    // ---------------------------------------------------------------- new ones

    /// <summary>The price of the next perks. Several cost what they would one after the other.</summary>
    public static Price PriceOfNext(int count = 1) =>
        new(Currency.ResearchPoints,
            Enumerable.Range(Owned.Count, count)
                .Sum(owned => GameConstant.priceUnlockSkill[Math.Min(owned, GameConstant.priceUnlockSkill.Length - 1)]));

    /// <summary>Gives the player a perk. Whoever calls has taken the price.</summary>
    public ReSearchSkillModel Learn(ReSearchSkillModel definition, int level = 1)
    {
        ZombieSaveGameManager.instance.AddReSearchSkill(definition, level);
        Learnt.RaiseLater();
        return OwnedAs(definition)!;
    }

    /// <summary>Buys all of these perks or, if the player can't pay, none.</summary>
    public List<ReSearchSkillModel> Buy(List<ReSearchSkillModel> definitions, Price price)
    {
        if (definitions.Count == 0) Wallet.Refuse("alert_max_stats");
        else if (Wallet.TryPay(price, CurrencySpendSource.UnlockPerk)) return definitions.ConvertAll(definition => Learn(definition));
        return [];
    }

    // ---------------------------------------------------------------- levels

    public static bool IsTop(ReSearchSkillModel perk) => perk.maxLevel > 0 && perk.curLevel >= perk.maxLevel;

    public static Price LevelPrice(ReSearchSkillModel perk) => new(Currency.ResearchPoints, perk.GetRPUpgrade(perk.curLevel));

    public bool Raise(ReSearchSkillModel perk) =>
        !IsTop(perk) && Wallet.TryPay(LevelPrice(perk), CurrencySpendSource.UpgradeItem, "alert_no_rp_upgrade") && AddLevel(perk);

    public bool RaiseForToken(ReSearchSkillModel perk) =>
        !IsTop(perk) && Wallet.TryPay(LevelTokenPrice, CurrencySpendSource.UpgradeItem) && AddLevel(perk);

    bool AddLevel(ReSearchSkillModel perk)
    {
        ZombieSaveGameManager.instance.AddReSearchSkill(perk, 1);
        Raised.RaiseLater();
        return true;
    }
}
