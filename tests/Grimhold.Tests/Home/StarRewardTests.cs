/*
 * Opens the star reward popup from the home screen at a chosen progress and checks what claiming
 * pays. Open or GoHome sets the stages won, and with them the stars, before the popup is tapped
 * open. The helpers then look the popup and its rows up in the live scene on each use. Rewards are
 * claimed by row or by page, while the separate star bonus climbs step by step.
 */
namespace Grimhold.Tests;

public class StarRewardTests : HomeTest
{
    static StarRewardManager Rewards => StarRewardManager.GetInstance();
    static PopupStarRewardNew Popup => Scene.Single<PopupStarRewardNew>()!;
    static StarRewadCellUI Row(int reward) => Popup.listRewardCell.Find(cell => cell._starRewardModel.id == reward)!;

    static void Open(int stages)
    {
        GoHome(1, stages, tutorial: 12);
        Tap("starReward");
    }

    [Fact]
    public void ARewardIsGivenOnceAndSavedWithItsMark()
    {
        Open(3); // 9 stars: the first reward is due, the second one at 10
        int gems = Player.diamond;
        // Rewards lie five stars apart, and the bar counts from the one before: with 9 stars the
        // second row stands at (9 - 5) / (10 - 5) = 0.8.
        Assert.Equal((true, false, 0.8f), (Row(1).canClaim, Row(2).canClaim, Row(2).imgProgress.Fill));
        Row(1).ClaimAction();
        // The second claim of the same row must add nothing, so the gems rise by 2 and not by 4.
        Row(1).ClaimAction();
        Frame();
        Assert.Equal(gems + 2, Player.diamond);
        Assert.Equal(2, Rewards.GetCurrentStarReward().id);
        // Once the manager is forgotten, the mark has to come from what was saved.
        StarRewardManager.Forget();
        Assert.True(Rewards.IsClaimed(1));
    }

    [Fact]
    public void AllThatIsDueComesTogether()
    {
        Open(5); // 15 stars: 2 gems, a battle item, 3 gems
        int gems = Player.diamond;
        Tap("claimAll");
        Assert.Equal((gems + 5, 4), (Player.diamond, Rewards.GetCurrentStarReward().id));
        Assert.False(Popup.claimAll.IsInteractable);
    }

    [Fact]
    public void WhatComesTogetherIsShownOnce()
    {
        GoHome(5, 0, tutorial: 12); // 120 stars
        Tap("starReward");
        Do("tap btnNext", "tap btnNext");
        double points = Player.reSearchPoint;
        Tap("claimAll");
        Assert.Equal(points + 4 * 7000, Player.reSearchPoint);
        // Rewards of one kind share a cell: the 4 x 7000 points fill just one of the four.
        Assert.Equal(4, Scene.Single<ClaimBonusItemUI>()!.itemPos.ChildCount); // gems, points and two battle items
    }

    [Fact]
    public void WhoHasLeftMoreThanAPageTakesItPageByPage()
    {
        GoHome(3, 0, tutorial: 12); // 60 stars: twelve rewards
        Tap("starReward");
        Tap("claimAll");
        Assert.Equal(("2/40", true), (Popup.lblPage.Text, Popup.claimAll.IsInteractable));
    }

    [Theory]
    [InlineData(0, 1, false, 0, 0)] // 3 stars of 5
    [InlineData(0, 2, true, 2000, 20)]
    [InlineData(3, 10, true, 50000, 30)] // 30 stars
    [InlineData(4, 10, false, 0, 0)] // the next step asks for 40
    public void TheStarBonusPaysStepByStep(int step, int stages, bool pays, double coins, int gems)
    {
        GoHome(1, stages);
        Player.starBonus = step;
        Tap("starReward");
        var (money, diamond) = (Player.money, Player.diamond);
        Widget("bonus").Get<BonusStarUI>()!.ClaimBonus();
        // A step that does not pay must leave the step, the coins and the gems as they were. With
        // 30 stars step 3 becomes 4, and that one then waits for 40.
        Assert.Equal((step + (pays ? 1 : 0), money + coins, diamond + gems), (Player.starBonus, Player.money, Player.diamond));
    }

    [Theory]
    [InlineData(0, 8)] // lessons come first
    [InlineData(31, 12)]
    public void TheStarBonusHasItsTime(int step, int tutorial)
    {
        GoHome(1, 5, tutorial: tutorial);
        Player.starBonus = step;
        Tap("starReward");
        Assert.Null(Scene.Single<PopupStarRewardNew>()!.Node.GetBelow<BonusStarUI>());
    }
}
