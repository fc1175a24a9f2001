namespace Grimhold.Server;

/// <summary>The name of a device that may be shown and told: the device id itself opens its accounts.</summary>
public static class PublicId
{
    const int Digits = 16;

    public static string Of(string deviceId) => Convert.ToHexStringLower(Digests.Sha256(deviceId))[..Digits];

    public static bool IsOne(string text) => text.Length == Digits && text.All(char.IsAsciiHexDigitLower);
}
