namespace Grimhold;

sealed class ServicesCommand()
    : ScriptCommand("services", "on  stand-ins for what a desktop has not: social network, games boards, push, attribution")
{
    public override Func<bool>? Run(string text)
    {
        if (text != "on") throw new FormatException("say: services on");
        Platform.Now.WithStandIns();
        return null;
    }
}
