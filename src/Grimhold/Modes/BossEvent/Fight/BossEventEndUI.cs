/*
 * Fills the result popup from the fight that the wave manager holds, and leads home when it is
 * closed. It only reads the fight: the manager saves and ends it before opening this popup. Fill
 * needs that manager in the scene.
 */
namespace Grimhold;

/// <summary>The popup of what a fight of the boss event has brought, beside the last one of its tier. All of it is saved by now.</summary>
public sealed class BossEventEndUI : Component, IBattlePopup
{
    public Label lblTier, lblTotalDMG, lblBP, lblNumbBoss, lblPreviewDmg, lblComapreDMG, lblLast;
    public StarRow stars;
    public Color more = Color.White, less = Color.White;

    void IBattlePopup.Fill()
    {
        var fight = BossWaveManager.Instance!.Fight;
        lblTier.Text = Texts.Format("boss_event_tier", fight.bossTiger);
        stars.Show(fight.bossTiger);
        lblTotalDMG.Text = OstrelHelper.FormatNumber(Math.Floor(fight.totalDMG));
        lblBP.Text = OstrelHelper.FormatNumber(fight.numbBossPoint);
        // The parent node is switched, so that the caption goes along with the number.
        lblLast.Node.Parent!.IsOn = fight.HasLast;
        lblLast.Text = $"+{BossEventFight.PointsForTheLast}";
        lblNumbBoss.Text = OstrelHelper.FormatNumber(fight.bossNumb);
        lblPreviewDmg.Text = OstrelHelper.FormatNumber(Math.Floor(fight.LastDamage));
        // Truncating drops the fraction, so a gap of 0.7 either way shows as 0 without a sign.
        double difference = Math.Truncate(fight.totalDMG - fight.LastDamage);
        lblComapreDMG.Text = difference switch { > 0 => "+", < 0 => "-", _ => "" } + OstrelHelper.FormatNumber(Math.Abs(difference));
        // An equal result takes the tint of a lower one.
        lblComapreDMG.Tint = difference > 0 ? more : less;
        SoundManager.GetInstance().PlaySound(fight.bossNumb > 0 ? SoundManager.YouWin : SoundManager.YouLose, 1);
    }

    public void CloseAction() => Battle?.HomeScene();
}
