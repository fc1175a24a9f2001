namespace Grimhold;

/// <summary>The packs with three of one ally: the pack's number says of which.</summary>
sealed class AlliesPackRule : PackRule
{
    public const int Before = 200, Count = 3;

    public override bool Covers(int packID) => packID is > Before and <= 209;
    public override void Fill(Purchase purchase) =>
        purchase.Rewards.Add(new(BonusItems.BonusItemType.AllyHero, purchase.PackID - Before, Count));
    public override void Grant(Purchase purchase) => Analytics.Log("IapSuccess", new EventParameter("pack_id", $"{purchase.PackID}"));

    /// <summary>
    /// Shows what came: the ally steps forward first, and behind him waits the list. Who is new gets a greeting of his own.
    /// </summary>
    public override bool Show(Purchase purchase)
    {
        Main.ShowPopupGranted(purchase.Rewards.Select(reward => (reward, default(GameItemManager.HeroGift))));
        if (!purchase.Rewards.Exists(Greetings.GetInstance().Awaits))
            PopupCraftReward.Open(Game.GetAlliesHeroWithID(purchase.PackID - Before)!);
        return true;
    }
}
