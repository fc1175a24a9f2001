namespace Grimhold;

sealed class PushCommand() : ScriptCommand("push", "Gem=20 Coins=500   also Stamina, Allies: a push message arrives")
{
    public override Func<bool>? Run(string text)
    {
        // A name given twice throws as well.
        var data = Words(text).Select(word => word.Split('='))
            .ToDictionary(pair => pair[0], pair => pair is [_, var value] ? value : throw new FormatException("say it so: push Gem=20"));
        ((PushStandIn)Platform.Now.WithStandIns().Push!).Send(data);
        return null;
    }
}
