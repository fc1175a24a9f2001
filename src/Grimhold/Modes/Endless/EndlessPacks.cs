namespace Grimhold;

/// <summary>The packs that the store sells for the endless road.</summary>
sealed class EndlessPacks : PackRule
{
    public const int Twentyfold = 2000, Boosters = 4050, Skip = 4051;
    public const int BoosterSeconds = 1200, SkipKm = 50;

    public override bool Covers(int packID) => packID is Twentyfold or Boosters or Skip;

    public override void Grant(Purchase purchase)
    {
        if (purchase.PackID == Twentyfold) OfflineOffer.GetInstance().AddTwentyfold();
        else if (purchase.PackID == Boosters) EndlessBooster.AddToAll(BoosterSeconds);
        else if (ZombieEndlessManager.Instance is { } road) road.SkipToLevel(EndlessManager.SkipTarget(SkipKm), isBought: true);
        else EndlessManager.GetInstance().SkipTo(EndlessManager.SkipTarget(SkipKm), isBought: true);
    }

    /// <summary>Shows what was bought: on the road and on an open offer the player sees it himself.</summary>
    public override bool Show(Purchase purchase) =>
        purchase.PackID == Twentyfold ? OfflineOffer.GetInstance().IsOpen : ZombieEndlessManager.Instance is not null;
}
