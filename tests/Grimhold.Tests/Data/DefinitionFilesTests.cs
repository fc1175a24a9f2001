/*
 * Checks the definition files in three passes: that they parse into their records, that the
 * pictures, figures and sounds they name exist, and that their texts have an English entry.
 * DefinitionRecords supplies the records and their values; each test gathers its faults in a list
 * and hands it to Report, which fails with the full count and the first sixty.
 */
using System.Text.Json;

namespace Grimhold.Tests;

/// Every definition file fits its record, and everything that it names exists.
public class DefinitionFilesTests
{
    static void Report(List<string> faults) => Assert.True(faults.Count == 0, $"{faults.Count} faults\n" + string.Join('\n', faults.Take(60)));

    [Fact]
    public void EveryFileFitsItsRecord()
    {
        List<string> faults = [];
        foreach (var file in DefinitionRecords.Files.Where(f => f != "stages")) DefinitionRecords.Read(file, faults);
        Report(faults);
    }

    [Fact]
    public void NamedPicturesFiguresAndSoundsExist()
    {
        List<string> faults = [];
        // Read errors go to a list that is thrown away, as EveryFileFitsItsRecord reports them.
        foreach (var (place, owner, name, content) in DefinitionRecords.All([]))
        {
            if (content is Sprite sprite) Must(PictureFiles.Find(sprite.Name) != null, $"picture \"{sprite.Name}\"");
            // Null or empty text names nothing and passes.
            if (content is not string { Length: > 0 } text) continue;
            switch (name)
            {
                // The order of the cases matters: a path with a plus sign, which stands for a
                // slash, is a picture even when a character or enemy owns it; their other paths
                // are figures, and the plain case takes what remains.
                case "spritePath" when text.Contains('+'): Must(PictureFiles.Find(text.Replace('+', '/')) != null, $"picture \"{text}\""); break;
                case "spritePath" when owner is CharacterModel or EnemyModel:
                case "petSkeletonData" or "listMainDataAssets" or "listHeroSupportDataAssets": Must(PictureFiles.FindRig(text) != null, $"figure \"{text}\""); break;
                case "spritePath": Must(PictureFiles.Find(text) != null, $"picture \"{text}\""); break;
                case "audioShoot": Must(File.Exists($"{ContentFiles.Source}/audio/effects/{text}.txt"), $"sound \"{text}\""); break;
            }

            void Must(bool exists, string what)
            {
                if (!exists) faults.Add($"{place}: there is no {what}");
            }
        }
        Report(faults);
    }

    [Fact]
    public void NamedTextsExist()
    {
        // The keys of the English files are pooled, so a text may stand in any of them.
        var texts = ContentFiles.List("texts/en").SelectMany(file => Json.Read<Dictionary<string, JsonElement>>(ContentFiles.Text(file)!).Keys).ToHashSet();
        string[] shown = ["name", "description", "des", "howToUsed", "passiveDes", "itemName", "packName", "bossName", "bossDescription", "petName", "LevelDescription"];
        Report([.. DefinitionRecords.All([])
            .Where(v => v.Owner is not (FeatureLockData.Lock or StorePackData.Screen or WorldFlagSetting)) // these names are for the code
            .Where(v => shown.Contains(v.Name) && v.Content is string { Length: > 0 } text && !texts.Contains(text))
            .Select(v => $"{v.Place}: no text \"{v.Content}\"").Distinct()]);
    }
}
