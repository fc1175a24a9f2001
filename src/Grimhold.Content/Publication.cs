using Grimhold.Engine;

namespace Grimhold.Content;

/// <summary>Gathers everything that an index points to into one file.</summary>
static class Publication
{
    public static void Write(string indexFile, string packFile)
    {
        if (File.Exists(packFile) && File.GetLastWriteTimeUtc(packFile) > File.GetLastWriteTimeUtc(indexFile)) return;
        var index = ContentIndex.Read(indexFile);
        using var pack = new PackWriter(packFile);
        var moved = new Dictionary<Stored, Stored>(); // pictures share pieces
        Stored Move(Stored s) => moved.TryGetValue(s, out var known) ? known
            : moved[s] = s.Size < 0 ? pack.Deflate(s.Read()) : pack.Add((s with { Size = s.Length }).Read()) with { Size = s.Size };

        foreach (var (path, stored) in index.Files) pack.Index.Files.Add(path, Move(stored));
        foreach (var (name, picture) in index.Pictures)
            pack.Index.Pictures.Add(name, picture with { Pieces = [.. picture.Pieces.Select(p => p with { Pixels = Move(p.Pixels) })] });
        foreach (var (name, rig) in index.Rigs) pack.Index.Rigs.Add(name, rig);
        pack.Finish();
    }
}
