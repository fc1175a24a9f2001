using System.Globalization;

namespace Grimhold;

/// Sends enemies into the running battle, for scripts: "21 0 4" is enemy 21 at 0,4.
static class EnemyCommand
{
    public const string Help = "21 [X Y]   send an enemy into the battle";

    public static void Run(string text)
    {
        var numbers = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Number).ToList();
        if (numbers.Count is not (1 or 3)) throw new FormatException("say who, and where: enemy 21 0 4");
        if (IBattleWaves.Running is not { } waves) throw new FormatException("there is no battle to send an enemy into");
        int id = (int)numbers[0];
        if (!Templates.Exists($"Enemy{id}")) throw new FormatException($"there is no enemy {id}");
        waves.BossCallEnemySpawn(EnemyDataByID.GetGameObjectByID(id), numbers.ElementAtOrDefault(1), numbers.Count > 1 ? numbers[2] : Street.End + 0.4f, id);
    }

    static float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out float number) ? number : throw new FormatException($"\"{word}\" is no number");
}
