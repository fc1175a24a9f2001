namespace Grimhold;

sealed class SlowCommand() : ScriptCommand("slow", "0.1   the battle, to see each frame; 1 ends it")
{
    public override Func<bool>? Run(string text)
    {
        BattleSpeed.Ask(nameof(Script), Decimal(text));
        return null;
    }
}
