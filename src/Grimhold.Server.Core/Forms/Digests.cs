using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Grimhold.Server;

static class Digests
{
    public static byte[] Sha1(string text) => SHA1.HashData(Encoding.UTF8.GetBytes(text));

    public static byte[] Sha256(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));

    /// <summary>Compares two texts, and takes the same time wherever they differ.</summary>
    public static bool AreEqual(string one, string other) =>
        CryptographicOperations.FixedTimeEquals(MemoryMarshal.AsBytes(one.AsSpan()), MemoryMarshal.AsBytes(other.AsSpan()));

    /// <summary>Draws a key of 32 hexadecimal digits that nobody can guess.</summary>
    public static string Draw() => RandomNumberGenerator.GetHexString(32, lowercase: true);
}
