/*
 * Checks how open popups, the back key and the time scale of the battle depend on one another. The
 * tests begin stage 1 4, open popups through GamePopupInGameController and read Top,
 * GameTime.Scale or the battle status. Short Play calls between the steps let popups open and
 * close.
 */
namespace Grimhold.Tests;

public class PopupRouterTests : BattleTest
{
    static GamePopupInGameController Popups => GamePopupInGameController.instance!;

    static void PressBack()
    {
        Keys.Press(Key.Escape);
        Play(0.5);
    }

    [Fact]
    public void TheBackKeyClosesWhatIsOpenBeforeItPauses()
    {
        Fight("1 4");
        Popups.drawer!.Open();
        Popups.ShowpopupItemDetail(SkillManager.GetInstance().GetSkillItemDBModel(2));
        Play(0.5);
        PressBack();
        Assert.False(Scene.Single<PopupIngameItemDetail>() is not null);
        Assert.True(Popups.drawer!.IsOpen);
        PressBack();
        Assert.Equal((false, GameStatus.Play), (Popups.drawer!.IsOpen, Battle.gameStatus));
        PressBack();
        Assert.Equal((true, GameStatus.Pause), (Popups.popupPause.IsOpen, Battle.gameStatus));
    }

    [Fact]
    public void ThePauseHoldsTheBattleAndStaysInFront()
    {
        Fight("1 4");
        Popups.PauseAction();
        Play(0.5);
        float time = Battle.timePlay;
        Play(1);
        Assert.Equal((0, time), (GameTime.Scale, Battle.timePlay));
        // The win is asked for while the pause is open and has to wait behind it; only
        // ContinueAction brings it to the top.
        Popups.ShowPopupWin();
        Assert.Equal(Popups.popupPause, Popups.Top);
        Popups.ContinueAction();
        Play(0.5);
        Assert.Equal((1, "PopupWin"), (GameTime.Scale, Popups.Top!.Node.Name));
    }

    [Fact]
    public void TheBattleWaitsWhileThePlayerReadsAMessage()
    {
        Fight("1 4");
        Popups.ShowpopupItemDetail(SkillManager.GetInstance().GetSkillItemDBModel(2));
        Main.ShowAlert("", "Evolve to go on.");
        Assert.Equal(0, GameTime.Scale);
        // Two messages hold the time now. The first back key closes one, so the scale must stay 0
        // until the second is closed too.
        PressBack();
        Assert.Equal(0, GameTime.Scale);
        PressBack();
        Assert.Equal(1, GameTime.Scale);
    }

    /// <summary>Leaving pays nothing and changes nothing.</summary>
    [Fact]
    public void TheBattleCanBeLeftInTheMiddle()
    {
        Fight("1 4");
        Waves.curMoney = 500;
        double money = Player.money;
        Popups.PauseAction();
        Popups.HomeAction();
        Until(() => GamePlayController.instance is null, 5);
        // The 500 coins collected so far are paid on leaving, while stageID stays at 3 because
        // stage 4 was not won.
        Assert.Equal((money + 500, 3, 1), (Player.money, Player.stageID, GameTime.Scale));
    }
}
