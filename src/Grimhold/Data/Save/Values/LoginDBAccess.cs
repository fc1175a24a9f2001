namespace Grimhold;

/// <summary>Remembers whether the daily login gift waits.</summary>
public static class LoginDBAccess
{
    static readonly Stored<bool> waits = Stored.Switch("login.canClaim");

    public static bool GetLoginClaim() => waits.Value;
    public static void SetLoginClaim(bool flag) => waits.Value = flag;
}
