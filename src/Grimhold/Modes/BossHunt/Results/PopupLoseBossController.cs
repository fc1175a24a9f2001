namespace Grimhold;

/// <summary>The popup at the end of a hunt in which the wall has fallen. It pays nothing, and the boss has the last word.</summary>
public sealed class PopupLoseBossController : Component, IBattlePopup
{
    public Figure bossFigure;
    public TauntBubble taunt;
    public Label lblBoss, lblTimePlay;

    void IBattlePopup.Fill()
    {
        var hunt = BossHunterManager.GetInstance();
        var boss = hunt.curBossHunter;
        hunt.CountFight(boss, isWon: false);
        lblBoss.Text = boss.Title;
        lblTimePlay.Text = OstrelHelper.ForMatTimeCounter((int)Battle!.timePlay);
        bossFigure.Look = BossHunterAsset.GetGameObjectByID(boss.bossID)!;
        bossFigure.Play("idle", loop: true);
        taunt.Say(Taunts.OfWinner());
        SoundManager.GetInstance().PlaySound(SoundManager.YouLose, 1);
    }

    public void HomeAction() => Battle?.HomeScene();
}
