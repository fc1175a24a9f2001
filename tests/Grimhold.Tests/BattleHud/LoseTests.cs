namespace Grimhold.Tests;

public class LoseTests : BattleTest
{
    static void Fall()
    {
        Castle.curBlood = 1;
        Castle.EnemyAttack(1e9, 0, null);
    }

    [Theory]
    [InlineData(1000, 1, 0, 1000)]
    [InlineData(999, 2, 0, 1498)]
    [InlineData(1000, 2, 10, 1650)]
    public void ALostStagePaysWhatWasCollected(double coins, int vip, float perk, double paid)
    {
        Fight("1 5");
        Player.vipLevel = vip;
        if (perk > 0) ReSearchSkillManager.GetInstance().listReSearchSkillModel.Add(new() { skillType = ReSearchSkillType.Gold, curLevel = 1, percentUp = perk });
        Waves.curMoney = coins;
        double before = Player.money;
        int plays = GameStageManager.GetInstance().GetGameStage(1, 5)!.totalPlay;
        Fall();
        Frame();
        Assert.Equal(before + paid, Player.money);
        var row = GameStageManager.GetInstance().GetGameStage(1, 5)!;
        Assert.Equal((plays + 1, 0), (row.totalPlay, row.numbStar));
        Assert.Equal(GameStatus.GameOver, Battle.gameStatus);
    }

    /// <summary>The result comes a moment later than the coins.</summary>
    [Fact]
    public void WhoPressesPauseAndLeavesWhileTheWallFallsIsPaidOnce()
    {
        Fight("1 5");
        Waves.curMoney = 1000;
        double before = Player.money;
        Fall();
        Do("tap btnPause");
        Assert.False(GamePopupInGameController.instance!.popupPause.IsOpen);
        Assert.Equal(before + 1000, AfterRestart(() => Player.money));
    }

    [Fact]
    public void WhoFallsAfterTheWallBringsNothing()
    {
        Fight("1 5");
        Until(() => Waves.listEnemy.Count > 0, 5);
        Fall();
        SlayAll();
        Play(3);
        Assert.Equal(0, Waves.curMoney);
    }

    [Theory]
    [InlineData("", 1e6, 1, "lose_tip_3")]
    [InlineData("tap autoSkill", 1e6, 0, "lose_tip_1")]
    [InlineData("tap autoSkill", 0, 1, "lose_tip_7")]
    public void TheTipIsWhatWouldHaveHelped(string before, double coins, int potions, string tip)
    {
        Fight("1 5");
        Player.money = coins;
        SkillManager.GetInstance().Add(2, potions);
        Do("wait 1", before, "wait 25");
        Fall();
        Frame();
        Assert.Equal(tip, Scene.Single<PopupLoseController>()!.lblTips.Term);
    }

    [Fact]
    public void TheStageCanBeTriedAgain()
    {
        Fight("1 5");
        var battle = Battle;
        Fall();
        Play(0.5);
        Scene.Single<PopupLoseController>()!.ReplayAction();
        Until(() => GamePlayController.instance is { gameStatus: GameStatus.Play } now && now != battle, 5);
        Assert.Null(Scene.Single<PopupLoseController>());
    }
}
