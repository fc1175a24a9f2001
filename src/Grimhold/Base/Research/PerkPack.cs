namespace Grimhold;

/// <summary>
/// The pack that sells one perk for money. Which one was meant is saved before the store is asked, for its answer may come days later.
/// </summary>
sealed class PerkPack : PackRule
{
    const int Id = 501;
    static readonly Stored<int> order = Stored.Int("rerollperk.order");

    /// <param name="perk">None: any that the player lacks.</param>
    public static void Buy(ReSearchSkillModel? perk)
    {
        order.Value = perk?.skillID ?? 0;
        IAPMoneyController.Instance().Buy(Id);
    }

    public override bool Covers(int packID) => packID == Id;

    /// <summary>Fills the pack. Who has learnt the last perk while the order was under way gets what a perk costs in tokens.</summary>
    public override void Fill(Purchase purchase)
    {
        if (Perks.AreAllOwned) purchase.Set(BonusItems.BonusItemType.HolyBalm, GameConstant.vipTokenUnlockPerk);
    }

    public override void Grant(Purchase purchase)
    {
        var ordered = GameAssetDataManager.GetReSearchSkillWithID(order.Value);
        if ((ordered is not null && Perks.OwnedAs(ordered) is null ? ordered : GameAssetDataManager.GetNewResearchSkill()) is { } perk)
            Perks.GetInstance().Learn(perk);
    }

    public override bool Show(Purchase purchase)
    {
        if (purchase.Rewards.Count > 0) return false;
        Main.ShowPopupClaimResearchSkill(Perks.Owned[^1]);
        return true;
    }
}
