/*
 * Run goes through the listed stages once per mode inside a single Campaign.Open, and Play starts
 * each one and steps the world by hand until it is won or the time limit is reached. A stage fails
 * by Play's verdict or, if that is null, by the first error in Campaign.Errors. That list is
 * shared, so it is emptied after each stage, or one stage's error would be blamed on the next.
 */
using System.Diagnostics;

namespace Grimhold.Bench;

/// <summary>
/// Plays every stage of the campaign without a window, behind a wall that cannot fall: each has to send all its waves and
/// to end. Tells which fail, how long a frame takes and what garbage it makes.
/// </summary>
static class AllStages
{
    /// <summary>
    /// In seconds of game time, not of the clock on the wall: at 60 frames a second this allows
    /// about 72000 frames.
    /// </summary>
    const double Longest = 1200;

    public static bool Run(string[] modes)
    {
        int bad = 0;
        Campaign.Open(() =>
        {
            foreach (var mode in modes)
                foreach (var stage in Game._listLevelSave.listLevelSaveModel)
                {
                    var fault = Play($"{stage.zoneID} {stage.id} {mode}", out var told) ?? Campaign.Errors.FirstOrDefault();
                    Campaign.Errors.Clear();
                    if (fault != null) bad++;
                    Console.WriteLine($"{stage.zoneID,2}-{stage.id,-2} {mode,-9} {told} {fault}");
                }
        });
        Console.WriteLine($"{bad} stages failed");
        return bad == 0;
    }

    static string? Play(string stage, out string told)
    {
        var load = StageCommand.Start(stage)!;
        double time = 0, slowest = 0;
        long frames = 0, garbage = 0;
        var watch = new Stopwatch();
        var all = Stopwatch.StartNew();
        GameStatus status = GameStatus.Idle;
        // Only a win ends the loop early. With any other status it plays on to the limit, and the
        // last status seen becomes the fault.
        while (time < Longest && status != GameStatus.Win)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            watch.Restart();
            World.Now.Frame(Campaign.Frame);
            World.Now.EndFrame();
            watch.Stop();
            time += Campaign.Frame;
            // Frames spent loading count towards the time limit, but not towards the frames,
            // garbage or slowest frame of the battle.
            if (!load.IsDone || Battle is not { } battle) continue;
            status = battle.gameStatus;
            frames++;
            garbage += GC.GetAllocatedBytesForCurrentThread() - before;
            slowest = Math.Max(slowest, watch.Elapsed.TotalMilliseconds);
            if (Castle is { } castle) castle._imortalMode = true;
            // Kills the whole crowd every 300 battle frames, which is five seconds of game time,
            // so that waves can follow each other. The loop runs over a copy because a hit may
            // change listEnemy.
            if (frames % 300 == 0 && EnemyWaveManager.Instance is { } waves)
                foreach (var enemy in waves.listEnemy.ToArray()) enemy.OnHitDamage(double.MaxValue, 0, 0);
        }
        told = $"{time,4:0} s  {all.Elapsed.TotalMilliseconds / frames:0.000} ms a frame, at most {slowest,5:0.0}  "
            + $"{garbage / frames,5} bytes";
        return status == GameStatus.Win ? null : $"ends as {status} in wave {EnemyWaveManager.Instance?.curWave}";
    }
}
