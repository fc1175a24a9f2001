namespace Grimhold;

sealed class SlowCommand() : ScriptCommand("slow", "0.1   the battle, to see each frame; 1 ends it")
{
    public override Func<bool>? Run(string text)
    {
        // A scale of 1 withdraws the request instead of asking for 1, so it lifts a pause too.
        if (Decimal(text) is var scale and not 1) BattleSpeed.Ask(nameof(Script), scale);
        else BattleSpeed.Drop(nameof(Script));
        return null;
    }
}
