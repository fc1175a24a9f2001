/*
 * Checks the typed id against the running battle and the templates before the waves spawn that
 * enemy; input it can't use ends in a FormatException that says why.
 */
namespace Grimhold;

sealed class EnemyCommand() : ScriptCommand("enemy", "21 [X Y]   send enemy 21 into the battle")
{
    public override Func<bool>? Run(string text)
    {
        var numbers = Words(text).Select(Decimal).ToList();
        if (numbers.Count is not (1 or 3)) throw new FormatException("say who, and where: enemy 21 0 4");
        if (BattleWaves.Running is not { } waves) throw new FormatException("there is no battle to send an enemy into");
        int id = (int)numbers[0];
        if (!Templates.Exists($"Enemy{id}")) throw new FormatException($"there is no enemy {id}");
        // With the id alone, X falls back to 0 and Y to just above the street's end.
        waves.BossCallEnemySpawn(EnemyDataByID.GetGameObjectByID(id), numbers.ElementAtOrDefault(1),
            numbers.Count > 1 ? numbers[2] : Street.End + 0.4f, id);
        return null;
    }
}
