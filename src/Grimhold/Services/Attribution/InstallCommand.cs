namespace Grimhold;

sealed class InstallCommand()
    : ScriptCommand("install", """{"campaign":"summer_cpp_video"}  how the game was installed; an invitation has "af_referrer_uid" """)
{
    public override Func<bool>? Run(string text)
    {
        ((AttributionStandIn)Platform.Now.WithStandIns().Attribution!).Install(text);
        return null;
    }
}
