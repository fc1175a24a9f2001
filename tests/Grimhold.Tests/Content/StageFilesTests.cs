using System.Text.Json;

namespace Grimhold.Tests.Content;

public class StageFilesTests
{
    [Fact]
    public void EveryStageOfTheCampaignHasItsLayout()
    {
        var names = ContentFiles.List("Level").Where(p => p.StartsWith("Level/Level_")).ToList();
        Assert.Equal(332, names.Count);
        foreach (var name in names)
        {
            var level = Json.Read<LevelModel>(StringToolbox.Base64ZipDecodeString(ContentFiles.Text(name)!));
            Assert.NotEmpty(level.listWaveLevel);
            Assert.All(level.listWaveLevel, w => Assert.NotEmpty(w.listEnemy));
        }
    }
}
