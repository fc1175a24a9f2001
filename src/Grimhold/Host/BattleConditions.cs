/*
 * Checks what a script claims about the enemies and the castle wall in a running battle. Mark
 * records the life and blood of the enemies in the scene and the blood of the wall; Enemies and
 * Wall read the present state later and set it against that record. Where nothing was marked,
 * startBlood and the castle's blood stand in. A world reset drops the record.
 */
using System.Globalization;

namespace Grimhold;

/// <summary>What a script may expect of a battle. Each answers none if it holds, else what is there instead.</summary>
static class BattleConditions
{
    public const string EnemiesHelp = "hurt [3] | unhurt | slowed [3] | stunned [3]  so many at least; hurt since the mark",
        WallHelp = "mended | hurt  since the mark";

    static readonly Dictionary<Enemy, (int Life, double Blood)> marked = [];
    static double? markedWall;

    static BattleConditions() => World.Reset += () =>
    {
        marked.Clear();
        markedWall = null;
    };

    static CastleIngameController Castle => CastleIngameController.instance ?? throw new FormatException("there is no battle");

    public static void Mark()
    {
        marked.Clear();
        foreach (var enemy in Scene.All<Enemy>()) marked[enemy] = (enemy.life, enemy.blood);
        markedWall = CastleIngameController.instance?.curBlood;
    }

    public static string? Enemies(string text)
    {
        var words = text.Split(' ', 2);
        if (words[0] == "unhurt") return Count("hurt") is > 0 and var hurt ? $"{hurt} hurt" : null;
        // "stunned 3" asks for three and "stunned" for one; with two stunned, the former answers
        // "2 stunned".
        int least = words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : 1;
        return Count(words[0]) is var count && count < least ? $"{count} {words[0]}" : null;
    }

    static int Count(string state) => state switch
    {
        "hurt" => Scene.All<Enemy>().Union(marked.Keys).Count(enemy => enemy.blood < BloodAtMark(enemy)),
        "slowed" => Scene.All<Enemy>().Count(enemy => enemy.enemyStatus != Enemy.EnemyStatus.Die && enemy._moveObj.slowDownPercent > 0),
        "stunned" => Scene.All<Enemy>().Count(enemy => enemy.isStun),
        _ => throw new FormatException("enemies are hurt, unhurt, slowed or stunned"),
    };

    /// <summary>
    /// A changed life number makes the mark void, and startBlood counts instead.
    /// </summary>
    static double BloodAtMark(Enemy enemy) => marked.TryGetValue(enemy, out var then) && then.Life == enemy.life ? then.Blood : enemy.startBlood;

    public static string? Wall(string text)
    {
        // Both comparisons are strict, so unchanged blood is neither mended nor hurt.
        double now = Castle.curBlood, then = markedWall ?? Castle.blood;
        bool holds = text switch { "mended" => now > then, "hurt" => now < then, _ => throw new FormatException("the wall is mended or hurt") };
        return holds ? null : $"the wall has {now:0} after {then:0}";
    }
}
