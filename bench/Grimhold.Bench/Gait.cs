namespace Grimhold.Bench;

/// <summary>
/// Watches how the enemies of one battle walk. It counts what looks wrong: who slides to the side without moving his feet, turns to
/// and fro at once, or walks backwards. And it tells how long somebody stood still though there was room on the street.
/// </summary>
sealed class Gait
{
    /// <summary>How one enemy has walked until now. A pool gives each object many lives.</summary>
    sealed class Walk
    {
        public int Life;
        public Vector2 At;
        public int Side; // of the last step aside
        public double TurnedAt = double.NegativeInfinity, SlidesSince = Never, BacksSince = Never, StandsSince = Never;
    }

    const double Never = double.PositiveInfinity;
    /// <summary>The speeds that count, in units a second: less is not seen, and who is faster up the street was thrown.</summary>
    const float Slightest = 0.15f, Thrown = 2;
    /// <summary>
    /// The times that count, in seconds: after the first a turn is no tremble, and before the second nobody sees a slide.
    /// </summary>
    const double Soon = 0.6, Long = 0.25;
    /// <summary>The time between two looks. Enemies step less often than pictures are drawn.</summary>
    const double Between = 0.1;
    /// <summary>With fewer on the street nobody has to wait.</summary>
    const int Few = 5;

    readonly Dictionary<Enemy, Walk> walks = [];
    double last, seconds;
    int slides, trembles, backs;

    public double LongestWait { get; private set; }

    /// <summary>How often an enemy stumbles in a minute.</summary>
    public double Stumbles => seconds == 0 ? 0 : (slides + trembles + backs) * 60 / seconds;

    public void Look()
    {
        double now = GameTime.Now, passed = now - last;
        if (passed is >= 0 and < Between) return;
        last = now;
        if (BattleWaves.Running is not { } waves || passed is < 0 or > 2 * Between) return;
        int present = 0;
        foreach (var enemy in waves.listEnemy)
            if (enemy.Node.WorldPosition.Y < Street.End) present++;
        foreach (var enemy in waves.listEnemy)
        {
            if (!walks.TryGetValue(enemy, out var walk) || walk.Life != enemy.Node.Life)
                walks[enemy] = walk = new() { Life = enemy.Node.Life, At = enemy.Node.WorldPosition };
            Look(enemy, walk, now, passed, hasRoom: present < Few);
        }
    }

    void Look(Enemy enemy, Walk walk, double now, double passed, bool hasRoom)
    {
        var (from, to) = (walk.At, enemy.Node.WorldPosition);
        walk.At = to;
        if (Math.Max(from.Y, to.Y) > Street.End) return;
        seconds += passed;
        // Lanes part as the street widens: that is no step aside.
        double side = (to.X - from.X * Street.OutermostAt(to.Y) / Street.OutermostAt(from.Y)) / passed, back = (to.Y - from.Y) / passed;
        bool steps = enemy.skeletonAnimation.Playing() == "move";
        if (Lasts(ref walk.SlidesSince, Math.Abs(side) > Slightest && !steps, now)) slides++;
        if (Lasts(ref walk.BacksSince, back is > Slightest and < Thrown, now)) backs++;
        if (Math.Abs(side) > Slightest && enemy._moveObj.move == MoveObject.Move.Vertical)
        {
            if (Math.Sign(side) == -walk.Side)
            {
                if (now - walk.TurnedAt < Soon) trembles++;
                walk.TurnedAt = now;
            }
            walk.Side = Math.Sign(side);
        }
        bool waits = hasRoom && enemy is { enemyStatus: Enemy.EnemyStatus.Moving, isStun: false, _moveObj.FreePace: > Slightest } && !steps;
        if (!waits) walk.StandsSince = Never;
        else if (walk.StandsSince == Never) walk.StandsSince = now;
        else LongestWait = Math.Max(LongestWait, now - walk.StandsSince);
    }

    /// <summary>Tells once that something has lasted long enough to be seen.</summary>
    static bool Lasts(ref double since, bool isSo, double now)
    {
        if (!isSo) since = Never;
        else if (since == Never) since = now;
        else if (now - since > Long && !double.IsNegativeInfinity(since))
        {
            since = double.NegativeInfinity; // told
            return true;
        }
        return false;
    }
}
