/*
 * Damages one table of a finished save by SQL, removes the copies that could replace it, and
 * checks that the next start resets only what was in that table. The save is made and closed
 * first, since the damage is done to the file while no game runs. The parameter lost names the
 * values expected to fall back; without it, all that is checked must be kept.
 */
using SQLite;

namespace Grimhold.Tests;

public class DamagedSaveTest : AppTest
{
    [Theory]
    [InlineData("alter table PlayerDataModel drop column Tutorial")]
    [InlineData("update PlayerDataModel set Tutorial = 'lost'")]
    [InlineData("drop table PlayerDataModel", "money")]
    [InlineData("drop table MainHeroesDBModel", "levels")]
    [InlineData("alter table MainHeroesDBModel drop column level", "levels")]
    [InlineData("alter table MainHeroesDBModel rename column charID to hero", "levels")]
    [InlineData("drop table ItemsDBModel")]
    [InlineData("drop table AllyHeroesDBModel", "allies")]
    [InlineData("drop table GameStageDBModel", "stars")]
    [InlineData("drop table CastleDBModel", "castle")]
    [InlineData("drop table GamePropertyDB")]
    public void WithoutACopyThePlayerKeepsWhatIsLeft(string loss, string lost = "")
    {
        GameHost.Boot();
        ProgressCommand.Make("3 5 1:20 2:20 ally1");
        Player.money = 700;
        Frame();
        World.Now.Exit();
        World.Restart();
        var path = DataFolder.PathOf(PlayerManager.DB_NAME);
        // The list is complete before the first file is deleted, so the search doesn't run over a
        // folder that changes.
        foreach (var copy in SaveCopies.Of(path).ToList()) File.Delete(copy);
        using (var file = new SQLiteConnection(path)) file.Execute(loss);

        Start();
        Assert.StartsWith("Part of your save was lost", Scene.Single<AlertController>()!.lblContent.Text);
        Assert.Single(Directory.GetFiles(home, "*damaged*.sqlite"));
        // StartAgain runs after each pass, so the values are checked after the mending start and
        // after the next one, and the popups below after a third.
        for (int i = 0; i < 2; i++, StartAgain(Clock.Device))
        {
            // Lost stars fall from 30 to 10, yet the next place stays 3 6 in each case.
            Assert.Equal((lost == "money" ? 100 : 700, new StagePlace(3, 6), lost == "stars" ? 10 : 30),
                (Player.money, StagePlace.Next, GameStageManager.GetInstance().GetTotalStar(2)));
            Assert.Equal(lost == "levels" ? [1, 1] : [20, 20], Profile.listMainHeroesDB.Values.Select(hero => hero.level));
            // Without the castle, hero 2 leaves the squad but is still owned, at level 20.
            Assert.Equal(lost == "castle" ? [1] : [1, 2], CastleManager.GetInstance().Squad.Select(hero => hero.charID));
            Assert.Equal(lost == "allies" ? 0 : 1, Profile.listAllyHeroesDB.Count);
            Assert.True(TutorialChain.Step >= TutorialStep.Research);
            // What was lost must not be worn once another has its number.
            Assert.All(Profile.listMainHeroesDB.Values.SelectMany(hero => hero.Worn()),
                stack => Assert.Contains(stack, Profile.listAllItemsDB.Keys));
        }
        Assert.Equal("", OpenPopups()); // mended once, not at every start
    }
}
