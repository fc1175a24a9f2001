using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Grimhold.Engine;

/// <summary>
/// What the build made of the content folder, and where it lies. A developer build points into that folder and into the cache
/// of rendered results; a published game carries index and data in one file.
/// </summary>
public sealed class ContentIndex
{
    /// <summary>The first bytes of every index. Raise the digit when the layout changes.</summary>
    public const int Signature = 0x43524732; // "2GRC"

    /// <summary>
    /// The length of the file's head, which holds the signature and the place of the index; data lies between them and the index.
    /// </summary>
    public const int HeadSize = 12;

    /// <summary>The content folder of a developer build, or none in a published game.</summary>
    public string? Source { get; init; }

    public Dictionary<string, FilePart> Files { get; } = [];
    public Dictionary<string, PictureInfo> Pictures { get; } = [];
    public Dictionary<string, RigInfo> Rigs { get; } = [];

    /// <summary>Takes over all that another index knows.</summary>
    public void Add(ContentIndex other)
    {
        foreach (var (path, stored) in other.Files) Files.Add(path, stored);
        foreach (var (name, picture) in other.Pictures) Pictures.Add(name, picture);
        foreach (var (name, rig) in other.Rigs) Rigs.Add(name, rig);
    }

    /// <summary>Writes the index behind the data, and its sum behind both.</summary>
    public void Write(Stream stream)
    {
        long at = Math.Max(HeadSize, stream.Position);
        using var w = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        stream.Position = 0;
        w.Write(Signature);
        w.Write(at);
        stream.Position = at;
        using var memory = new MemoryStream();
        Write(new BinaryWriter(memory));
        var index = memory.ToArray();
        w.Write(index);
        w.Write(Sum(index));
    }

    void Write(BinaryWriter w)
    {
        w.Write(Source ?? "");
        w.Write(Files.Count);
        foreach (var (path, place) in Files)
        {
            w.Write(path);
            place.Write(w);
        }
        w.Write(Pictures.Count);
        foreach (var picture in Pictures.Values) picture.Write(w);
        w.Write(Rigs.Count);
        foreach (var rig in Rigs.Values) rig.Write(w);
    }

    /// <summary>
    /// Reads an index from a file, and refuses one that is not as it was written. What names no file of its own lies in this one.
    /// </summary>
    public static ContentIndex Read(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, 1 << 16);
        using var head = new BinaryReader(stream, Encoding.UTF8, leaveOpen: true);
        if (head.ReadInt32() != Signature) throw new InvalidDataException($"{file} belongs to another version of the game");
        long at = head.ReadInt64();
        if (at < HeadSize || at > stream.Length - sizeof(uint)) throw Damaged(file);
        stream.Position = at;
        var index = new byte[stream.Length - at];
        stream.ReadExactly(index);
        if (Sum(index.AsSpan(..^sizeof(uint))) != BitConverter.ToUInt32(index.AsSpan(^sizeof(uint)..))) throw Damaged(file);
        return Read(new BinaryReader(new MemoryStream(index)), file);
    }

    static ContentIndex Read(BinaryReader r, string file)
    {
        var source = r.ReadString();
        var index = new ContentIndex { Source = source == "" ? null : source };
        for (int n = r.ReadInt32(); n > 0; n--) index.Files.Add(r.ReadString(), FilePart.Read(r, file));
        for (int n = r.ReadInt32(); n > 0; n--)
        {
            var picture = PictureInfo.Read(r, file);
            index.Pictures.Add(picture.Name, picture);
        }
        for (int n = r.ReadInt32(); n > 0; n--)
        {
            var rig = RigInfo.Read(r, index.Pictures);
            index.Rigs.Add(rig.Name, rig);
        }
        return index;
    }

    static InvalidDataException Damaged(string file) => new($"{file} is damaged");

    /// <summary>A sum that needs no library of the system, as the game reads its index before it can tell that one is missing.</summary>
    static uint Sum(ReadOnlySpan<byte> index)
    {
        uint sum = uint.MaxValue; // else zeros would have the sum zero
        var eights = MemoryMarshal.Cast<byte, ulong>(index);
        foreach (ulong eight in eights) sum = BitOperations.Crc32C(sum, eight);
        foreach (byte one in index[(eights.Length * sizeof(ulong))..]) sum = BitOperations.Crc32C(sum, one);
        return sum;
    }
}
