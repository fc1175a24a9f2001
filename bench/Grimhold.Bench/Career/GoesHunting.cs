/*
 * Spends the day's hunts one after another and remembers defeats from one visit to the next.
 * Follow asks Best for a boss until the hunts or the candidates run out, and Fell fights each.
 * Fell claims a prize before its fight, so Follow claims once more after the last.
 */
namespace Grimhold.Bench;

/// <summary>
/// The habit of using up the day's free hunts, always for the boss and star level that pay most and have not beaten a squad like this one.
/// </summary>
sealed class GoesHunting : Habit
{
    const double Longest = 300, WorthATry = 1.15;

    /// <summary>
    /// The squad's power at the latest defeat by each boss and star level: after a loss at 1000 it
    /// is tried again only above 1150.
    /// </summary>
    readonly Dictionary<(int Boss, int Stars), double> beaten = [];

    static BossHunterManager Hunt => BossHunterManager.GetInstance();

    public override void Follow()
    {
        if (!IsOpen("BossHunter") || DailyHunts.AreUsedUp) return;
        while (!DailyHunts.AreUsedUp && Best() is { } boss) Fell(boss);
        Fight.GoHome();
        HuntSpoils.ClaimPrize();
    }

    BossHunterModel? Best()
    {
        var (boss, stars) = Hunt.listBossModel.Where(BossHunterManager.IsOpen)
            .SelectMany(boss => Enumerable.Range(1, Math.Min(Hunt.GetBossDetailWithID(boss.bossID).star, BossHunterManager.StarsOf(boss)))
                .Select(stars => (Boss: boss, Stars: stars)))
            .Where(level => Squad.Power > beaten.GetValueOrDefault((level.Boss.bossID, level.Stars)) * WorthATry)
            .OrderByDescending(level => HuntSpoils.CoinsOf(level.Boss.listBossModel[level.Stars - 1]))
            .ThenByDescending(level => level.Boss.listBossModel[level.Stars - 1].coinRefund).FirstOrDefault();
        // Without a candidate the default pair holds a null boss, which ends the loop in Follow.
        if (boss is not null) BossHunterManager.Choose(boss, stars);
        return boss;
    }

    void Fell(BossHunterModel boss)
    {
        Player.bossHunterDaily++;
        Hunt.curBossHunter = boss;
        HuntSpoils.ClaimPrize();
        var (status, seconds) = Campaign.Play(Scenes.Switch(BossHunterManager.BattleScene)!, Longest, _ =>
        {
            if (Battle is { gameStatus: GameStatus.Play }) GamePopupInGameController.instance?.CloseAll();
            Campaign.UseSkills();
        }, Fight.Frame);
        Minutes += seconds / 60;
        // Any end but a win counts as a defeat; the key must match the one that Best looks up.
        if (status != GameStatus.Win) beaten[(boss.bossID, boss.curLevel)] = Squad.Power;
    }
}
