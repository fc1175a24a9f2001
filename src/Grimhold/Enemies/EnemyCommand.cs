using System.Globalization;

namespace Grimhold;

/// <summary>Sends enemies into the running battle and hurts them, for scripts.</summary>
static class EnemyCommand
{
    public const string SendHelp = "21 [X Y]   send enemy 21 into the battle", HurtHelp = "40 [STUN [SLOW]]   take 40 % of their health from all enemies; stun for seconds, slow by percent";

    public static Func<bool>? Send(string text)
    {
        var numbers = Numbers(text);
        if (numbers.Count is not (1 or 3)) throw new FormatException("say who, and where: enemy 21 0 4");
        if (IBattleWaves.Running is not { } waves) throw new FormatException("there is no battle to send an enemy into");
        int id = (int)numbers[0];
        if (!Templates.Exists($"Enemy{id}")) throw new FormatException($"there is no enemy {id}");
        waves.BossCallEnemySpawn(EnemyDataByID.GetGameObjectByID(id), numbers.ElementAtOrDefault(1), numbers.Count > 1 ? numbers[2] : Street.End + 0.4f, id);
        return null;
    }

    public static Func<bool>? Hurt(string text)
    {
        var numbers = Numbers(text);
        if (numbers.Count == 0) throw new FormatException("say how much: hurt 40");
        float stun = numbers.ElementAtOrDefault(1), slow = numbers.ElementAtOrDefault(2);
        foreach (var enemy in Scene.All<Enemy>())
            enemy.AttachByHero(new() { damage = enemy.startBlood * numbers[0] / 100, stun = stun, slow = slow, timeSlow = 3 }, Vector2.UnitY, true, false, -1);
        return null;
    }

    static List<float> Numbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word =>
        float.TryParse(word, CultureInfo.InvariantCulture, out float number) ? number : throw new FormatException($"\"{word}\" is no number"))];
}
