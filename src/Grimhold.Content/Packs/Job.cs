namespace Grimhold.Content;

/// <summary>
/// One thing to render. Key names the result in the store, Code is that of its faults, and Cost is a guess: the dearest start first.
/// </summary>
sealed record Job(string Key, string Code, string File, double Cost, Action<PackWriter> Render)
{
    /// <summary>The file of the result in the store, which is rendered if it is not there yet.</summary>
    public string In(Store store)
    {
        var file = store.FileOf(Key);
        if (System.IO.File.Exists(file)) return file;
        using var pack = new PackWriter(file);
        Render(pack);
        pack.Finish();
        return file;
    }

    public static Job Picture(ArtFolder art, string name)
    {
        var file = art.FileOf(name);
        var text = System.IO.File.ReadAllText(file);
        double cost = text.Length;
        if (text.Contains("data-kind=\"boss\"")) cost += 1e6;
        else if (text.Contains("data-kind")) cost += 5e5;
        return new(Store.Key("Pictures/", ArtFolder.Version, art.KitText, name, text), "GH001", file, cost,
            pack => new PictureRenderer(art, name, pack).Render());
    }

    public static Job Sound(string file, Lazy<Band> band, string instruments)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        bool music = Path.GetFileName(Path.GetDirectoryName(file)) == "music";
        var source = Recipe.Source(file);
        return new(Store.Key("Sounds/", name, source, music || source.Contains("play ") ? instruments : ""), "GH002", file,
            music ? 1e7 : 1e5, pack =>
        {
            var takes = music ? [new Song(file).Render(band.Value)] : Recipe.Render(file, band.Value);
            for (int i = 0; i < takes.Length; i++)
                pack.Index.Files[$"sounds/{name}{(i == 0 ? "" : $"~{i + 1}")}.sound"] = pack.Pack(SoundFile.Write(takes[i]));
        });
    }

    /// <summary>The job that makes the layouts of all stages, and encodes the definition files that are read like them.</summary>
    public static Job Stages(string content)
    {
        string Data(string name) => Path.Combine(content, "data", name + ".json");
        string recipe = Path.Combine(content, "stages", "stages.json"), enemies = Data("gameEnemies");
        string[] encoded = [Data("ListSkill"), Data("ListAllBoss"), Data("MiniWave_1_0")];
        return new(Store.Key("Stages/", [.. encoded.Append(recipe).Append(enemies).Select(System.IO.File.ReadAllText)]), "GH003", recipe, 0,
            pack => StageFiles.Write(pack, recipe, enemies, encoded));
    }
}
