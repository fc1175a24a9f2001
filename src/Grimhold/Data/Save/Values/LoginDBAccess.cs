namespace Grimhold;

/// <summary>Whether the daily login gift waits.</summary>
public static class LoginDBAccess
{
    const string Key = "login.canClaim";

    public static bool GetLoginClaim() => Property.GetInt(Key) > 0;
    public static void SetLoginClaim(bool flag) => Property.SetInt(Key, flag ? 1 : 0);
}
