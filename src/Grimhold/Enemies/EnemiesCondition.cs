/*
 * Checks in a script how many enemies are in a given state: Mark notes each enemy's blood, and
 * Wrong counts against those notes, returning null when the condition holds and otherwise the
 * count it found.
 */
using System.Globalization;

namespace Grimhold;

sealed class EnemiesCondition()
    : ScriptCondition("enemies", "hurt [3] | unhurt | slowed [3] | stunned [3]  so many at least; hurt since the mark")
{
    readonly Dictionary<Enemy, (int Life, double Blood)> marked = [];

    public override void Mark()
    {
        marked.Clear();
        foreach (var enemy in Scene.All<Enemy>()) marked[enemy] = (enemy.Node.Life, enemy.blood);
    }

    public override string? Wrong(string text)
    {
        var words = text.Split(' ', 2);
        if (words[0] == "unhurt") return Count("hurt") is > 0 and var hurt ? $"{hurt} hurt" : null;
        // "stunned 3" needs three, plain "stunned" one.
        int least = words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : 1;
        return Count(words[0]) is var count && count < least ? $"{count} {words[0]}" : null;
    }

    /// <summary>
    /// The union also counts marked enemies that the scene no longer lists, each once.
    /// </summary>
    int Count(string state) => state switch
    {
        "hurt" => Scene.All<Enemy>().Union(marked.Keys).Count(enemy => enemy.blood < BloodAtMark(enemy)),
        "slowed" => Scene.All<Enemy>().Count(enemy => enemy.enemyStatus != Enemy.EnemyStatus.Die && enemy._moveObj.slowDownPercent > 0),
        "stunned" => Scene.All<Enemy>().Count(enemy => enemy.isStun),
        _ => throw new FormatException("enemies are hurt, unhurt, slowed or stunned"),
    };

    /// <summary>
    /// Unmarked enemies, or those whose Life has changed since the mark, are measured against
    /// startBlood.
    /// </summary>
    double BloodAtMark(Enemy enemy) =>
        marked.TryGetValue(enemy, out var then) && then.Life == enemy.Node.Life ? then.Blood : enemy.startBlood;
}
