using System.IO.Compression;
using System.Text;

namespace Grimhold;

/// <summary>The text forms in which stages ship and saves travel: Base64, and Base64 of a zlib stream of UTF-8.</summary>
public static class StringToolbox
{
    /// <summary>The most bytes that a text may unpack to. No text of the game is so large: one that is more is not ours.</summary>
    const int LargestContent = 64 << 20;

    public static string Base64EncodeString(string text) => Base64EncodeByteArray(Encoding.UTF8.GetBytes(text));

    public static string Base64EncodeByteArray(byte[] bytes) => Convert.ToBase64String(bytes);

    public static string Base64ZipEncodeString(string text)
    {
        if (text.Length == 0) return "eJwDAAAAAAE="; // the packer writes nothing for nothing, which is no zlib stream
        return Base64EncodeByteArray(Compress(Encoding.UTF8.GetBytes(text)));
    }

    public static byte[] Base64DecodeByteArray(string text)
    {
        var bytes = new byte[text.Length * 3 / 4 + 3];
        int length = 0;
        var rest = text.AsSpan().TrimEnd();
        while (!rest.IsEmpty)
        {
            // Texts may be joined end to end: padding ends a part, not the whole.
            int end = rest.IndexOf('=');
            if (end < 0) end = rest.Length;
            while (end < rest.Length && rest[end] == '=') end++;
            if (!Convert.TryFromBase64Chars(rest[..end], bytes.AsSpan(length), out int written))
                throw new FormatException("this is no Base64 text");
            length += written;
            rest = rest[end..];
        }
        return bytes[..length];
    }

    /// <summary>The text in Base64 of UTF-8, for tools that look into stages.</summary>
    public static string Base64DecodeString(string text) => Encoding.UTF8.GetString(Base64DecodeByteArray(text));

    public static string Base64ZipDecodeString(string text) => Encoding.UTF8.GetString(Decompress(Base64DecodeByteArray(text)));

    public static byte[] Compress(byte[] bytes)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.SmallestSize)) zip.Write(bytes);
        return packed.ToArray();
    }

    /// <summary>The content of the zlib stream that the bytes begin with.</summary>
    public static byte[] Decompress(byte[] bytes, int largest = LargestContent)
    {
        using var zip = new ZLibStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var content = new MemoryStream();
        var chunk = new byte[4096];
        for (int read; (read = zip.Read(chunk)) > 0;)
        {
            content.Write(chunk, 0, read);
            if (content.Length > largest) throw new InvalidDataException("a packed text unpacks to more than any text of the game");
        }
        return content.ToArray();
    }
}
