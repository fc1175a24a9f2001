using System.IO.Compression;

namespace Grimhold.Content;

/// <summary>Data as it is stored: packed, unless that makes it no smaller.</summary>
sealed class Packed
{
    /// <summary>For what is rendered while a developer waits, and for what players download: that takes twenty times as long.</summary>
    public const int Quick = 6, Small = 10;
    const int Window = 22;

    public Packed(ReadOnlySpan<byte> data, int quality = Quick)
    {
        Size = data.Length;
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(Size)];
        bool isSmaller = BrotliEncoder.TryCompress(data, packed, out int length, quality, Window) && length < Size;
        Data = isSmaller ? packed[..length] : data.ToArray();
    }

    public byte[] Data { get; }

    /// <summary>The length of the data once it is unpacked.</summary>
    public int Size { get; }
}
