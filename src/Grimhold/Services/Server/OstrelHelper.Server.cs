namespace Grimhold;

public static partial class OstrelHelper
{
    /// <summary>Tells whether there is a way to the game server, whether or not it answers.</summary>
    public static bool checkInternetAvail() => ServiceSettings.GetInstance().IsReachable;
}
