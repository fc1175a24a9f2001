/*
 * Shows the count-in, the time left and the current boss, as BossWaveManager tells it to. The
 * manager's clock calls CountIn and then ShowTime once a second, and its spawning calls ShowBoss
 * for each new boss. Nothing here keeps time itself.
 */
namespace Grimhold;

/// <summary>The clock of the boss event, and who stands against it.</summary>
public sealed class BossEventHud : Component
{
    const int CountsFrom = 3, LastSeconds = 10;
    const float Beat = 0.25f, BeatTime = 0.3f, GoStays = 0.7f;

    public Label lblBossNumb, lblTimer, lblCount, lblName;
    public ProgressBar barTime;
    public ZombieHPUIControl _bloodUIControl;
    public Color hurry = Color.White;

    protected override void OnStarted()
    {
        // This fight serves only to show the number before the first boss arrives; the manager
        // keeps its own.
        ShowNumber(new(Game.bossTier));
        ShowTime(GameConstant.bossPlayTime);
    }

    /// <summary>
    /// The number is one ahead of bossNumb: at 0 the label tells of fight 1.
    /// </summary>
    void ShowNumber(BossEventFight fight) =>
        lblBossNumb.Say(() => Texts.Format("boss_event_fight", fight.bossTiger, fight.bossNumb + 1));

    public void ShowBoss(BossEventFight fight, Enemy boss)
    {
        ShowNumber(fight);
        lblName.Term = boss.curEnemy.name;
        _bloodUIControl.Node.IsOn = true;
        _bloodUIControl.Show(boss);
        // The boss is handed the HUD's bar as its own.
        boss._bloodUIControl = _bloodUIControl;
    }

    /// <summary>Counts the seconds until the clock starts.</summary>
    public void CountIn(int seconds)
    {
        // The manager counts from 5, so the calls with 5 and 4 show nothing.
        if (seconds > CountsFrom) return;
        lblCount.Node.IsOn = true;
        lblCount.Text = seconds > 0 ? $"{seconds}" : Texts.Get("pvp_fight");
        Tick(lblCount, seconds);
        if (seconds == 0) CallLater(GoStays, () => lblCount.Node.IsOn = false);
    }

    public void ShowTime(int seconds)
    {
        lblTimer.Text = OstrelHelper.ForMatTimeCounterPVPSeason(seconds);
        // The cast keeps the division from being one of whole numbers, which would leave the bar
        // empty after the first second.
        barTime.Fill = seconds / (float)GameConstant.bossPlayTime;
        if (seconds > LastSeconds) return;
        lblTimer.Tint = hurry;
        Tick(lblTimer, seconds);
    }

    static void Tick(Label number, int seconds)
    {
        number.Node.PunchScale(Beat, BeatTime);
        SoundManager.GetInstance().PlaySound(seconds > 0 ? "countdown" : "countdown_end", 1);
    }
}
