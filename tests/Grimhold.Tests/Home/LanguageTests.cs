namespace Grimhold.Tests;

public class LanguageTests : GameTest
{
    static readonly string[][] screens = [["tap tabShop"], ["tap tabCraft"], ["tap tabHeroes"], ["tap tabEndless"], ["tap tabFight"], ["tap btnMap"], ["key back", "wait 0.5", "tap btnLevelMap"]];

    /// <summary>What is written on the tabs and the maps. Clocks run meanwhile, so digits don't count.</summary>
    List<string> ReadAll()
    {
        List<string> texts = [];
        foreach (var way in screens)
        {
            Do([.. way, "wait 0.6"]);
            texts.AddRange(Scene.All<Label>().Select(label => $"{label.Node.Name}: {string.Concat(label.Text.Where(letter => !char.IsDigit(letter)))}"));
        }
        Do("key back", "wait 0.5");
        return texts;
    }

    [Fact]
    public void ScreensThatWereOpenBeforeAChangeReadAsIfTheyHadNotBeen()
    {
        Do("progress 7 5");
        ReadAll();
        Do("language German");
        var changed = ReadAll();
        Do("scene HomeScene2", "wait 0.5");
        Assert.Empty(changed.Except(ReadAll()));
    }
}
