/*
 * Checks what the stars pay, through the small chest on the home screen and the ladder of
 * milestones, and when the stamina is shown. Progress gives three stars a stage, and payments are
 * read after a restart to prove that they are kept.
 */
namespace Grimhold.Tests;

public class MilestoneTests : GameTest
{
    [Fact]
    public void TheSmallChestPaysTheFirstBonusAndThenLeadsToTheRest()
    {
        // Four stages make 12 stars, enough for the next bonus at 10 as well, so the chest stays
        // after the first payment.
        Do("progress 1 4");
        double before = Player.money;
        Do("tap starBonus", "wait 0.5", "key back", "wait 0.5", "tap starBonus", "wait 0.5", "expect bonus/lblNumbStar 10/10");
        Assert.Equal((1, before + 2000), AfterRestart(() => (Player.starBonus, Player.money)));
    }

    /// <summary>
    /// Six stars pay the first bonus but fall short of the next at 10, so the chest goes.
    /// </summary>
    [Fact]
    public void TheSmallChestGoesWhenNothingWaitsInIt() =>
        Do("progress 1 2", "tap starBonus", "wait 0.5", "key back", "wait 0.5", "expect not starBonus", "tap starReward", "wait 0.5",
            "expect bonus/lblNumbStar 6/10");

    [Fact]
    public void AMilestoneIsARewardOfTheLadderAndIsPaidOnce()
    {
        Do("progress 1 2");
        var before = Player.diamond;
        Do("tap starReward", "wait 0.5", "tap btnMilestone", "wait 0.5", "tap PopupStarMilestone/btnClaim", "wait 2", "key back",
            "wait 0.5", "expect lblNeed Stars left: 4");
        Assert.False(Scene.Single<PopupStarRewardUI>()!.btnClaim.IsInteractable);
        // Once paid by the milestone popup, the reward must not be open to a second claim in the
        // ladder.
        Assert.DoesNotContain(Scene.All<StarRewadCellUI>(), row => row.canClaim);
        Assert.Equal((before + 2, 0), AfterRestart(() => (Player.diamond, Player.starBonus)));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void TheTopBarShowsTheStaminaWhileStagesCostSome(bool costs)
    {
        Remote.staminaEnable = costs;
        Do("progress 1 4", costs ? "expect stamina/lblAmount 100" : "expect not stamina", "see bar");
    }
}
