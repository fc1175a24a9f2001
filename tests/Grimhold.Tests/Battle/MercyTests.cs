namespace Grimhold.Tests;

public class MercyTests : BattleTest
{
    /// <summary>Begins a stage, and answers the part of their health that its enemies have.</summary>
    float Meet(string stage)
    {
        Fight(stage);
        return Waves.currentLevel!.levelBloodFactor / MapManager.GetInstance().GetLevel(Game.curLevelSelect)!.levelBloodFactor;
    }

    /// <summary>Loses a stage after a part of its enemies has fallen.</summary>
    float Lose(string stage, float felled = 1)
    {
        float health = Meet(stage);
        Waves.numbEnemyKill = (int)(Waves.currentLevel!.GetTotalEnemy() * felled);
        Fall();
        Frame();
        return health;
    }

    float Win(string stage)
    {
        float health = Meet(stage);
        GamePopupInGameController.instance!.ShowPopupWin();
        Frame();
        return health;
    }

    [Fact]
    public void NewStagesGiveWayToWhoLosesAgainAndAgain()
    {
        float[] lost = [.. Enumerable.Range(0, 6).Select(_ => Lose("1 5"))];
        Assert.Equal([1, 1, 1, 1], lost[..4]);
        Assert.Equal(lost[3..].Distinct().OrderDescending(), lost[3..]);
        Restart();
        float won = Win("1 5"), next = Win("1 6");
        Assert.InRange(won, 0.3f, lost[^1]);
        Assert.InRange(next, won + 0.01f, 0.99f); // what it had to give remains for the next one, but for a little
        Assert.Equal(1, Meet("1 5"));
        for (int stage = 7; stage <= 10; stage++) Win($"1 {stage}");
        Assert.Equal(1, Meet("2 1"));
    }

    /// <summary>Who sees that he loses need not wait for the end. A fight that was still open, or had only begun, is none lost.</summary>
    [Theory]
    [InlineData("btnReplay", 0.9f, 0.02f, true)]
    [InlineData("btnHome", 0.9f, 0.02f, true)]
    [InlineData("btnReplay", 0.9f, 1, false)]
    [InlineData("btnReplay", 0, 0.02f, false)]
    public void WhoGivesUpALostFightIsHelpedToo(string button, float felled, float wall, bool isHelped)
    {
        Do("progress 1 4");
        for (int i = 0; i < 6; i++)
        {
            Meet("1 5");
            Waves.numbEnemyKill = (int)(Waves.currentLevel!.GetTotalEnemy() * felled);
            Castle.curBlood = Castle.maxCastleBlood * wall;
            Do("tap btnPause", "wait 0.5", $"tap popupPause/{button}", "wait 1");
        }
        Assert.Equal(isHelped, Meet("1 5") < 1);
    }

    /// <summary>Nobody gets an easier stage by letting the wall fall, nor for what he loses elsewhere.</summary>
    [Theory]
    [InlineData("1 5", 0)]
    [InlineData("1 4", 1)]
    [InlineData("1 4 nightmare", 1)]
    public void OnlyAFightForANewStageCounts(string lost, float felled)
    {
        Do("progress 1 4");
        for (int i = 0; i < 9; i++) Lose(lost, felled);
        Assert.Equal(1, Meet("1 5"));
    }

    /// <summary>Enemies without any health would wait for ever behind the street's end, and the battle with them.</summary>
    [Fact]
    public void HoweverOftenAStageWasLostItsEnemiesCome()
    {
        Do("progress 1 4", "store battle.defeats 1000");
        Meet("1 5");
        Until(() => Waves.listEnemy.Exists(enemy => enemy._isShowOnScene), 20);
        Assert.All(Waves.listEnemy, enemy => Assert.True(enemy.blood > 0));
    }

    [Fact]
    public void WhoTriesAHeroMeetsEnemiesAsStrongAsEver()
    {
        float TryOut()
        {
            Fight("0 2 12");
            return Waves.currentLevel!.levelBloodFactor;
        }

        Do("progress 1 4");
        float before = TryOut();
        Do("store battle.defeats 20");
        Assert.Equal(before, TryOut());
    }
}
