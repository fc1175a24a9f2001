namespace Grimhold;

/// <summary>Takes a starter pack off its cell once it is bought.</summary>
sealed class StarterPackRule : PackRule
{
    public override bool Covers(int packID) => PackShelf.IsStarter(packID);
    public override void Grant(Purchase purchase) => PackShelf.GetInstance().End(purchase.PackID);
}
