namespace Grimhold;

/// <summary>
/// Runs the endless road: this part sees to the tokens. They gather in the counter, and are the player's with the next wave. The row always
/// holds what the counter shows.
/// </summary>
public sealed partial class ZombieEndlessManager
{
    protected override double CoinsOf(Enemy enemy) => ShareOf(enemy.curEnemy) * (GameBuffControl.instance?.Getx2Token() ?? 1);

    public override int CoinFactor => Math.Max(1, Km);
    public override double MostHelp => IsGenerated ? _endlessAssetData.GetLevelToken2(Km) : _endlessAssetData.GetLevelToken(Km);

    public override void CollectMoney(double value)
    {
        if (isOver) return;
        base.CollectMoney(value);
        endlessDBModel.levelToken = curMoney;
        EndlessManager.SaveRow();
    }

    /// <summary>Pays the tokens. Who takes them before the next wave gets what research and subscriptions add.</summary>
    public void ClaimMoney()
    {
        if (curMoney <= 0 || isOver) return;
        Credit(curMoney
            + curMoney * (ReSearchSkillManager.GetInstance().GetBonusTokenPercent()
                + ZombieSubscriptionManager.GetInstance().GetPercentBonusToken()) / 100);
        SoundManager.GetInstance().PlaySound(SoundManager.CoinInGame, 1);
    }

    void Credit(double tokens)
    {
        if (tokens <= 0) return;
        curMoney = endlessDBModel.levelToken = 0;
        Player.IncreaseToken(tokens, CurrencySource.EndLess);
        Hud?._coinGroup?.SetText(0);
    }
}
