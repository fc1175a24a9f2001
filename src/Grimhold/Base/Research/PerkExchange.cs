namespace Grimhold;

/// <summary>
/// The exchange of an owned perk for one that chance picks. The offer is saved with the gems that it cost, and waits until it is taken or
/// turned down.
/// </summary>
public static class PerkExchange
{
    public static readonly Price Price = Price.Gems(GameConstant.reRollCash);

    static string KeyOf(ReSearchSkillModel old) => $"rerollperk.offer.{old.skillID}";

    /// <summary>
    /// The perk that is offered for an old one, at the level with which it would begin. None if nothing was rolled, or if the player has
    /// got that perk since.
    /// </summary>
    public static ReSearchSkillModel? OfferFor(ReSearchSkillModel old) =>
        GameAssetDataManager.GetReSearchSkillWithID(Property.GetInt(KeyOf(old))) is { } offer && Perks.OwnedAs(offer) is null
            ? Perks.AtLevel(offer, CheckLevelNewPerk(old, offer)) : null;

    /// <summary>Buys an offer for a perk. False if the player was told why not.</summary>
    public static bool Roll(ReSearchSkillModel old)
    {
        if (GameAssetDataManager.GetNewResearchSkill() is not { } offer)
        {
            Wallet.Refuse("alert_max_stats");
            return false;
        }
        if (!Wallet.TryPay(Price, CurrencySpendSource.ReRollPerk)) return false;
        Property.SetInt(KeyOf(old), offer.skillID);
        return true;
    }

    public static void TurnDown(ReSearchSkillModel old) => Property.SetInt(KeyOf(old), 0);

    /// <summary>Takes the offer, and answers the perk that the player has now.</summary>
    public static ReSearchSkillModel Take(ReSearchSkillModel old)
    {
        if (OfferFor(old) is not { } offer) return old;
        TurnDown(old);
        ZombieSaveGameManager.instance.RemoveResearchSkill(old);
        return Perks.GetInstance().Learn(offer, offer.curLevel);
    }

    /// <summary>The level that the points paid into the old perk buy for the new one. A level that they cover in part counts.</summary>
    public static int CheckLevelNewPerk(ReSearchSkillModel old, ReSearchSkillModel offer)
    {
        double points = Enumerable.Range(1, Math.Max(old.curLevel - 1, 0)).Sum(old.GetRPUpgrade);
        int level = 1;
        while (points > 0 && level != offer.maxLevel && offer.reSearchPointUpgrade > 0) points -= offer.GetRPUpgrade(level++);
        return level;
    }
}
