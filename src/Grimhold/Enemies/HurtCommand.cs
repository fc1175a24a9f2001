/*
 * Turns the typed words into numbers for HurtAll, which strikes the enemies in the scene through
 * AttachByHero.
 */
namespace Grimhold;

sealed class HurtCommand() : ScriptCommand("hurt",
    "[boss] 40 [STUN [SLOW]]   take 40 % of their health from all enemies, or from bosses alone; stun for seconds, slow by percent")
{
    const string Boss = "boss";

    public override Func<bool>? Run(string text)
    {
        var words = Words(text).ToList();
        // Taken out first, wherever it stands, because Decimal has to read the words that are
        // left.
        bool isBoss = words.Remove(Boss);
        var numbers = words.Select(Decimal).ToList();
        if (numbers.Count == 0) throw new FormatException("say how much: hurt 40");
        HurtAll(numbers[0], numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2), isBoss);
        return null;
    }

    public static void HurtAll(float percent, float stun = 0, float slow = 0, bool onlyBosses = false)
    {
        // The share is of startBlood, not of what is left: 40 percent of 200 is 80, however
        // wounded he is.
        foreach (var enemy in Scene.All<Enemy>())
            if (enemy.IsBoss || !onlyBosses)
                enemy.AttachByHero(new() { damage = enemy.startBlood * percent / 100, stun = stun, slow = slow, timeSlow = 3 }, true);
    }
}
