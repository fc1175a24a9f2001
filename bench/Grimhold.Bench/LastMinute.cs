namespace Grimhold.Bench;

/// <summary>Watches the last minute of a stage that a leader ends: from his coming on until the fight is over.</summary>
sealed class LastMinute(string stage)
{
    public static readonly string[] Columns =
        ["leader", "he lives", "alone", "his people outlive him", "wall when he comes", "at the end", "its worst three seconds",
            "its hardest blow"];

    /// <summary>The time in which a player can still answer, with a skill or an item.</summary>
    const double ToAnswer = 3;

    readonly Horde horde = new();
    readonly Queue<(double Time, double Wall)> lately = new();
    Enemy? leader;
    string name = "";
    double comes, falls, ends, wallBefore = 1, wallAfter = 1;

    public string Stage { get; } = stage;
    /// <summary>The seconds in which he was on the street with at most two others.</summary>
    public double Alone => horde.Alone;
    /// <summary>How many seconds the fight goes on when he has fallen.</summary>
    public double Outlived => ends - falls;
    /// <summary>The largest share of the wall that was lost while nobody could do anything.</summary>
    public double Worst { get; private set; }
    /// <summary>The largest share of the wall that was lost at once.</summary>
    public double Blow { get; private set; }

    public string[] Cells =>
        [name, $"{falls - comes:0}", $"{Alone:0}", $"{Outlived:0}", $"{wallBefore:0.00}", $"{wallAfter:0.00}", $"{Worst:0.00}",
            $"{Blow:0.00}"];

    public void Look(GamePlayController battle)
    {
        horde.Look(battle);
        if (!horde.IsLed || BattleWaves.Running is not { } waves || Castle is not { blood: > 0 } castle) return;
        ends = battle.timePlay;
        double wall = Math.Max(0, castle.curBlood / castle.blood);
        if (leader is not null) Blow = Math.Max(Blow, wallAfter - wall);
        wallAfter = wall;
        if (leader is null)
        {
            leader = waves.listEnemy.Find(enemy => enemy.IsBoss)!;
            name = leader.curEnemy.name;
            comes = ends;
            wallBefore = wallAfter;
        }
        if (waves.listEnemy.Contains(leader)) falls = ends;
        while (lately.TryPeek(out var before) && before.Time < ends - ToAnswer) lately.Dequeue();
        lately.Enqueue((ends, wallAfter));
        Worst = Math.Max(Worst, lately.Peek().Wall - wallAfter);
    }
}
