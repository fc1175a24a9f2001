namespace Grimhold;

/// <summary>After a bonus pack the next one comes up.</summary>
sealed class BonusPackRule : PackRule
{
    public override bool Covers(int packID) => packID is >= 30 and <= 39;
    public override void Grant(Purchase purchase) => BonusPackManager.GetInstance().Bonus.MoveOn();
}
