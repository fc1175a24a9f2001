using System.Text;
using Grimhold.Engine;

namespace Grimhold.Content;

/// <summary>Gathers everything that an index points to into one file, as small as it gets.</summary>
static class Publication
{
    /// <summary>Writes the file, unless it holds this very content already: releases for several systems share it.</summary>
    public static void Write(string indexFile, string packFile, string version)
    {
        string stamp = $"{File.ReadAllText(indexFile + ".stamp")} {version}", known = packFile + ".stamp";
        if (File.Exists(packFile) && File.Exists(known) && File.ReadAllText(known) == stamp) return;
        var index = ContentIndex.Read(indexFile);
        using var pack = new PackWriter(packFile);
        var all = index.Files.Values.Concat(index.Pictures.Values.SelectMany(picture => picture.Pieces).Select(piece => piece.Pixels))
            .Distinct().ToList(); // pictures share pieces
        var moved = all.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(stored => new Packed(stored.Read(), Packed.Small)).AsEnumerable().Select(pack.Add).ToList();
        var places = all.Zip(moved).ToDictionary();

        foreach (var (path, stored) in index.Files) pack.Index.Files.Add(path, places[stored]);
        foreach (var (name, picture) in index.Pictures)
            pack.Index.Pictures.Add(name, picture with { Pieces = [.. picture.Pieces.Select(p => p with { Pixels = places[p.Pixels] })] });
        foreach (var (name, rig) in index.Rigs) pack.Index.Rigs.Add(name, rig);
        pack.Index.Files.Add(ContentFiles.Version, pack.Add(Encoding.UTF8.GetBytes(version)));
        pack.Finish();
        File.WriteAllText(known, stamp);
    }
}
