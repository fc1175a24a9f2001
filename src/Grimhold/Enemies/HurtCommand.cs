namespace Grimhold;

sealed class HurtCommand()
    : ScriptCommand("hurt", "40 [STUN [SLOW]]   take 40 % of their health from all enemies; stun for seconds, slow by percent")
{
    public override Func<bool>? Run(string text)
    {
        var numbers = Words(text).Select(Decimal).ToList();
        if (numbers.Count == 0) throw new FormatException("say how much: hurt 40");
        HurtAll(numbers[0], numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
        return null;
    }

    public static void HurtAll(float percent, float stun = 0, float slow = 0)
    {
        foreach (var enemy in Scene.All<Enemy>())
            enemy.AttachByHero(new() { damage = enemy.startBlood * percent / 100, stun = stun, slow = slow, timeSlow = 3 }, true);
    }
}
