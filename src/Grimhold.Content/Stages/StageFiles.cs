/*
 * Makes the campaign's stages from the recipe and the enemy list, and puts each into the pack as
 * compressed Base64 text. Write first checks that the recipe's special stages exist, then walks
 * all stages in campaign order, since the set of enemies already met carries over from one to the
 * next. Further files get the same encoding; the list of stages from zone 1 on goes in last,
 * without it.
 */
using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Grimhold.Content;

/// <summary>Writes the level files in the encoded form in which the game reads them, and the index of the campaign's stages.</summary>
static class StageFiles
{
    sealed class EnemyList
    {
        public List<StageEnemy> listEnemy = [];
    }

    public static void Write(PackWriter pack, string recipeFile, string enemyFile, IEnumerable<string> encoded)
    {
        var recipe = JsonText.Read<StageRecipe>(recipeFile);
        var enemies = JsonText.Read<EnemyList>(enemyFile).listEnemy.ToDictionary(e => e.charID);
        if (recipe.stages.Find(s => !StageGenerator.Stages.Contains((s.zoneId, s.id))) is { } lost)
            throw new Fault(recipeFile, LineOf(recipeFile, $"{lost.zoneId},\"id\":{lost.id},"), 1,
                $"there is no stage {lost.zoneId}-{lost.id}");
        var generator = new StageGenerator(recipe, enemies);
        var index = new List<object>();
        // An enemy who calls nobody yields 0 below; with 0 already met, it never counts as a
        // newcomer.
        var met = new HashSet<int> { 0 }; // nobody
        foreach (var (zone, id) in StageGenerator.Stages)
        {
            StageLayout level;
            try
            {
                level = generator.Make(zone, id);
            }
            catch (Exception e) when (e is not Fault)
            {
                throw new Fault(recipeFile, LineOf(recipeFile, $"{zone},"), 1, $"stage {zone}-{id}: {e.Message}");
            }
            // Each enemy comes before the one he calls, and Add lets through only first meetings.
            if (zone > 0)
                level.newcomers = [.. level.listWaveLevel.SelectMany(wave => wave.listEnemy)
                    .SelectMany(enemy => (int[])[enemy.enemyID, recipe.calls.GetValueOrDefault(enemy.enemyID)]).Where(met.Add)];
            // The opening stages 0-1 and 0-2 become Level_0_0 and Level_1_0; ids in zones start at
            // 1, so neither name is taken twice.
            string name;
            if (zone > 0) name = $"Level_{zone}_{id}";
            else if (id == 1) name = "Level_0_0";
            else name = "Level_1_0";
            Add(name, JsonSerializer.Serialize(level, JsonText.Options));
            if (zone > 0)
                index.Add(new
                {
                    id,
                    levelJsonPath = name + ".json",
                    zoneID = zone,
                    levelType = level.Type,
                    level.LevelDescription,
                    level.heroID
                });
        }
        // A file named like a generated stage replaces it, as the same key is set again.
        foreach (var file in encoded) Add(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        var list = JsonSerializer.Serialize(new
        {
            listLevelSaveModel = index,
            levelMoneyValue1 = 300,
            levelMoneyValue2 = 600,
            powerX = 1.06
        });
        pack.Index.Files["data/ListAllLevel.json"] = pack.Pack(Encoding.UTF8.GetBytes(list));

        void Add(string name, string json) => pack.Index.Files[$"Level/{name}.txt"] = pack.Add(Encoding.ASCII.GetBytes(Encode(json)));
    }

    /// <summary>Encodes a text: Base64 of a zlib stream.</summary>
    public static string Encode(string json)
    {
        var packed = new MemoryStream();
        // The stream must be closed before the bytes are taken, for only then is its end written;
        // ToArray still works afterwards.
        using (var zlib = new ZLibStream(packed, CompressionLevel.SmallestSize)) zlib.Write(Encoding.UTF8.GetBytes(json));
        return Convert.ToBase64String(packed.ToArray());
    }

    static int LineOf(string recipeFile, string place) =>
        1 + Math.Max(0, Array.FindIndex(File.ReadAllLines(recipeFile), l => l.Contains($"\"zoneId\":{place}")));
}
