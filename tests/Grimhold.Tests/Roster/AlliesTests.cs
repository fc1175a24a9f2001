/*
 * Checks the allies: what their levels cost, how the roster is sorted, and how one evolves by
 * using up others as helpers. `AllyLevel` works out prices, `AllyRoster` gives the order, and
 * `AllyEvolution` holds a target with its helpers, their chance and the try itself. The interface
 * tests open the heroes tab through `OpenAllies`, with the squad given as text, and add further
 * allies by `NewAlly`. Prices and chances are also tested on models made in memory.
 */
namespace Grimhold.Tests;

public class AlliesTests : RosterTest
{
    static CharacterModel First => Profile.GetAlliesHeroWithID(1)!;
    /// <summary>
    /// Counts purchases of the day and not levels: a tap that buys three levels adds one.
    /// </summary>
    static int Upgrades => Save.GetCurrentUpgradeQuest(QuestSequenceType.Daily, QuestModel.UpgradeQuestTarget.Allies);

    /// <summary>
    /// An ally in memory with one star and a top level of 20. `gold` and `gems` are the price
    /// factors that are multiplied by the level.
    /// </summary>
    static CharacterModel Ally(int level, int gold, int gems = 0) =>
        new()
        {
            isSupport = true,
            level = level,
            evolutionLevel = 1,
            evolutionList = [new() { goldLvUp = gold, gemLvUp = gems, maxLevel = 20 }]
        };

    static void OpenAllies(string squad, double coins)
    {
        OpenTab(squad, coins);
        Do("tap btnAlliesDetail", "wait 0.1");
    }

    /// <summary>
    /// These cases follow factor times level plus 1000 for each full ten levels: 25 costs 100 * 25
    /// + 2000 = 4500. In the castle an ally with a gem factor costs gems instead: 3 * 12 + 5 = 41.
    /// </summary>
    [Theory]
    [InlineData(9, 0, 900, 900)]
    [InlineData(10, 0, 2000, 2000)]
    [InlineData(25, 0, 4500, 4500)]
    [InlineData(10, 3, 2000, 35)]
    [InlineData(12, 3, 2200, 41)]
    public void ALevelCosts(int level, int gems, double coins, double inCastle)
    {
        var ally = Ally(level, 100, gems);
        Assert.Equal(Price.Coins(coins), AllyLevel.CoinsOf(ally, level));
        Assert.Equal(gems > 0 ? Price.Gems(inCastle) : Price.Coins(inCastle), AllyLevel.CastlePriceOf(ally));
    }

    /// <summary>
    /// From level 9 two levels cost 900 + 2000 = 2900, and the third adds 2100, 5000 in all. With
    /// exactly 5000 coins the third is not bought. At 19 only one level is left below the limit of
    /// 20, whatever the coins.
    /// </summary>
    [Theory]
    [InlineData(9, 5000, 2, 2900)] // a third level would leave nothing
    [InlineData(9, 5001, 3, 5000)]
    [InlineData(19, 1e9, 1, 2900)]
    public void TheMostLevelsLeaveSomeCoins(int level, double coins, int levels, double price)
    {
        Player.money = coins;
        Assert.Equal((levels, Price.Coins(price)), AllyLevel.Most(Ally(level, 100)));
    }

    [Fact]
    public void LevelsGoIntoTheAllysOwnRow()
    {
        OpenAllies("1:5 ally1:9", coins: 4000);
        NewAlly(1);
        // The first tap costs 180. The second buys all that can be paid, 1200 + 1220 + 1240, and
        // leaves 160 coins, so the third tap finds too little.
        Do("tap btnUpgrade", "tap btnUpgradeMax", "wait 0.1", "expect not btnUpgradeMax", "tap btnUpgrade", "wait 0.1");
        Assert.True(IsOpen("PopupSystemsNoCoins"));
        Assert.Equal(2, Upgrades);
        // The second ally of the same kind and the main hero keep their levels, so the new level
        // went to the right row.
        Assert.Equal((13, 1, 5, 4000.0 - 180 - 1200 - 1220 - 1240),
            AfterRestart(() => (First.level, Profile.GetAlliesHeroWithID(2)!.level, Profile.listMainHeroesDB[1].level, Player.money)));
    }

    [Fact]
    public void ThoseOnTheWallComeFirstThenTheRarest()
    {
        ProgressCommand.Make("3 1 1 ally2");
        foreach (int kind in (int[])[1, 9, 2, 5]) NewAlly(kind);
        // The ally in the squad has index 1, the new ones 2 to 5 in the order they were added.
        // Both lists begin with the one on the wall. They differ at the end, where kinds 1 and 2
        // change places.
        Assert.Equal([1, 3, 5, 2, 4], AllyRoster.ByRarity.Select(ally => ally.index));
        Assert.Equal([1, 3, 5, 4, 2], AllyRoster.ByKind.Select(ally => ally.index));
    }

    [Fact]
    public void TheInformationBeginsAtTheOwnStar()
    {
        OpenAllies("1 ally1:11:3", coins: 0);
        Do("tap btnInfo", "wait 0.5", "expect PopupAlliesDetail/damage/lblValue 525.7");
    }

    [Fact]
    public void TheInformationShowsAnotherStarAndChangesNothing()
    {
        OpenAllies("1 ally1:11", coins: 0);
        // Star 3 shows the same 525.7 as an ally who really has three stars, but the tap is only a
        // preview and his own star stays at 1.
        Do("tap btnInfo", "wait 0.5", "expect PopupAlliesDetail/damage/lblValue 182", "tap btnStar#3",
            "expect PopupAlliesDetail/damage/lblValue 525.7");
        Assert.Equal(1, First.evolutionLevel);
    }

    /// <summary>
    /// A 0 for the second helper means none. Two equal helpers at one star give 50 each, and with
    /// the bonus of 10 the sum is held at 100. At five stars a helper adds nothing, so only the
    /// bonus is left.
    /// </summary>
    [Theory]
    [InlineData(2, 2, 1, 0, 70)]
    [InlineData(1, 1, 1, 10, 100)]
    [InlineData(1, 2, 0, 0, 100)]
    [InlineData(4, 2, 1, 0, 14)]
    [InlineData(5, 1, 0, 0, 0)]
    [InlineData(5, 1, 0, 10, 10)]
    public void HelpersAddToTheChance(int stars, int first, int second, int bonus, int chance)
    {
        var evolution = new AllyEvolution(new() { evolutionLevel = stars });
        foreach (int helper in new[] { first, second }.Where(helper => helper > 0)) evolution.Toggle(new() { evolutionLevel = helper });
        Assert.Equal((chance, chance > 0), (evolution.Chance(bonus), evolution.CanTry(bonus)));
    }

    [Fact]
    public void AnEvolutionIsSavedBeforeItsShowAndFreesWhatTheHelpersWore()
    {
        OpenAllies("1 ally1", coins: 6000);
        var weapon = Profile.AddNewItems(Game.GetItemWithId(2)!, 1, 1);
        Equipment.Wear(NewAlly(1), weapon._itemModel!);
        NewAlly(1);
        NewAlly(2);
        // Only two cells are offered, since the ally of kind 2 can't help one of kind 1. Two
        // helpers of the same star make the try certain, so no question comes up.
        Do("tap btnEvolution", "wait 0.5", "expect not PopupAlliesEvolution/RosterCell#3", "tap PopupAlliesEvolution/RosterCell#1",
            "tap PopupAlliesEvolution/RosterCell#2");
        string told = Widget("priceAfter/lblAmount").Get<Label>()!.Text;
        Do("tap btnEvolve", "expect event evolution_allies evolution_level=2");
        Frame();
        Assert.Equal(0, weapon._itemModel!.equip);
        Assert.Equal(1, Save.GetCurrentEvovleQuest(QuestSequenceType.Daily, (int)QuestModel.DevEvolveQuestTarget.Allies));
        // Restarted while the show is still to come, so all that follows must have been saved
        // before it. Helpers 2 and 3 are gone, and 5000 coins are paid.
        Restart();
        Assert.Equal([1, 4], AllyRoster.All.Select(ally => ally.index));
        Assert.Equal((2, 1000.0), (First.evolutionLevel, Player.money));
        Assert.Equal(told, OstrelHelper.FormatGameMoney(AllyLevel.CoinsOf(First, First.level).Amount));
    }

    [Fact]
    public void BelowCertaintyThePlayerIsAskedAndAnAdServesOneTry()
    {
        OpenAllies("1 ally1", coins: 5000);
        NewAlly(1);
        MaxMediationHelper.PaysAtOnce = true;
        // One helper gives 50% and the ad adds 10. Answering no must cost neither the helper nor
        // the coins.
        Do("tap btnEvolution", "wait 0.5", "tap PopupAlliesEvolution/RosterCell", "tap btnAds", "expect lblSuccessRate 60%",
            "tap btnEvolve", "wait 0.4", "tap btnNo", "wait 0.4");
        Assert.Equal((2, 5000.0), (AllyRoster.All.Count, Player.money));
        // The new star is not checked, as the try may fail at 60%. After it the chance reads 0%,
        // so the ad's bonus was used up.
        Do("tap btnEvolve", "wait 0.4", "tap btnYes", "wait 2.2", "tap PopupAlliesEvolution/RosterCell", "expect lblSuccessRate 0%");
        Assert.Equal((1, 0.0), (AllyRoster.All.Count, Player.money));
    }

    [Theory]
    [InlineData(1, 50)]
    [InlineData(3, 10)]
    public void AFailureCostsAStarButNotTheLast(int stars, int chance)
    {
        const int Tries = 200;
        ProgressCommand.Make("3 1");
        (Player.money, Player.diamond) = (1e12, 1_000_000);
        var target = NewAlly(1);
        var results = new List<int>();
        for (int i = 0; i < Tries; i++)
        {
            // Each round sets the star back, as the try before has raised or lowered it.
            target.evolutionLevel = stars;
            var evolution = new AllyEvolution(target);
            evolution.Toggle(NewAlly(1));
            evolution.Try(0);
            results.Add(target.evolutionLevel);
        }
        // Both outcomes must turn up: from three stars 2 or 4, from one star 1 or 2, as the last
        // star can't be lost.
        Assert.Equal([Math.Max(1, stars - 1), stars + 1], results.Distinct().Order());
        // The limits are wide because the results are random: for 10% between 5 and 14 successes
        // in a hundred are accepted.
        Assert.InRange(results.Count(reached => reached > stars) * 100 / Tries, chance * 0.5, chance * 1.4);
        // Helpers are used up by failures as well, so only the target remains after all tries.
        Assert.Single(AllyRoster.All);
    }

    [Fact]
    public void NobodyOnTheWallIsAHelperAndAHelperWhoWasShownMakesWay()
    {
        OpenAllies("1 ally1", coins: 5000);
        var (target, helper) = (NewAlly(1), NewAlly(1, 2));
        Do("tap RosterCell#3", "tap btnEvolution", "wait 0.5", "tap tabAllies", "tap PopupAlliesEvolution/RosterCell#2");
        // The third ally has the same kind but stands on the wall, so he isn't offered as a
        // helper.
        Assert.Equal([helper], Scene.Single<AlliesEvolutionControl>()!.evolution!.Candidates);
        Do("tap PopupAlliesEvolution/RosterCell", "tap btnEvolve", "wait 0.1");
        // The ally shown on the tab has been used up as the helper, so the tab has to turn to one
        // who still exists, here the first.
        Assert.Equal((2, First), (target.evolutionLevel, HeroHomeTab.instance!.GetCurrentHero().curHero));
    }
}
