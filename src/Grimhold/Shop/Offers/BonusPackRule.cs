namespace Grimhold;

/// <summary>Lets the next bonus pack come up once one is bought.</summary>
sealed class BonusPackRule : PackRule
{
    public override bool Covers(int packID) => packID is >= 30 and <= 39;
    public override void Grant(Purchase purchase) => BonusPackManager.GetInstance().Bonus.MoveOn();
}
