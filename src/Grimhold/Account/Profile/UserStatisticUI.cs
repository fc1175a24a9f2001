namespace Grimhold;

/// <summary>The list of what the player has done so far.</summary>
public sealed class UserStatisticUI : Component
{
    public Label lblLevelPass, lblStar, lblEnemyKill, lblBossKill, lblCP, lblHeroCollect;

    protected override void OnEnabled()
    {
        var stats = Save.gameStatsDBModel ?? new();
        lblLevelPass.Text = $"{StagePlace.Cleared.Index} / {StagePlace.Last.Index}";
        lblStar.Text = $"{GameStageManager.GetInstance().GetTotalStar()}";
        lblEnemyKill.Text = OstrelHelper.FormatGameMoney(stats.enemyKill);
        lblBossKill.Text = OstrelHelper.FormatGameMoney(stats.bossKill);
        lblCP.Text = OstrelHelper.FormatGameMoney(LineUp.Power); // totalCP is only as new as the last visit to the castle
        lblHeroCollect.Text = $"{Save.listMainHeroes.Count + Save.listAlliesHeroes.Count}";
    }
}
