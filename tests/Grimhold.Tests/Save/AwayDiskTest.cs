namespace Grimhold.Tests;

/// <summary>
/// The save lies on a stick or in a network, and the player goes on while it is away. GRIMHOLD_GAMES=100 plays so many random games.
/// </summary>
public class AwayDiskTest : GameTest
{
    static readonly int games = int.TryParse(Environment.GetEnvironmentVariable("GRIMHOLD_GAMES"), out int many) ? many : 4;

    public static IEnumerable<TheoryDataRow<int>> Seeds => Enumerable.Range(1, games).Select(seed => new TheoryDataRow<int>(seed));

    public AwayDiskTest()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "elsewhere no open file can be taken away");
        Assert.NotEmpty(Device.Id); // each start asks for it
    }

    /// <summary>Tells how many heroes, allies, things, cannons, hero cards, gems and free spins the player has.</summary>
    static string Owned => string.Join(' ', Profile.listMainHeroesDB.Count, Profile.listAllyHeroesDB.Count,
        Profile.listAllItemsDB.Values.Sum(item => item.numb), CannonManager.GetInstance().listCannonDBModel.Count,
        ZombieSaveGameManager.instance.GetHeroCard(1), Player.diamond, LuckySpin.FreeSpins);

    [Theory, InlineData(false), InlineData(true)]
    public void WhatIsGainedMeanwhileStaysAndWhatIsSpentIsGone(bool isStick)
    {
        Do("progress 7 5", "tap \"Lucky spin\"", "wait 0.3");
        var before = Owned;
        using (new AwayDisk(isStick))
        {
            Do("tap btnFreeSpin", "wait 6", "key back", "wait 0.3", "expect not btnFreeSpin");
            Do("reward MainHero 5, MainHero 1, AllyHero 3, ItemWeapon 7, Gem 50", "wait 1", "expect lblUnsaved");
            Assert.True(Cannons.GetInstance().Unlock(Cannons.Next!, []));
            Do("wait 3");
        }
        var owned = Owned;
        Assert.NotEqual(before, owned);
        Assert.EndsWith(" 0", owned);
        Do("wait 2", "expect not lblUnsaved");
        Assert.Equal(owned, AfterRestart(() => Owned));
    }

    /// <summary>Once the disk is back, a restart finds what the player was shown.</summary>
    [Theory, MemberData(nameof(Seeds))]
    public void ADiskThatComesAndGoesLosesNothing(int seed)
    {
        var dice = new Random(seed);
        Do($"seed {seed}", $"progress {dice.Next(1, 34)} {dice.Next(1, 11)}", "reward Gem 50000, Coins 1000000000, Scrap 10000000");
        for (int round = 0; round < 10; round++)
        {
            using (dice.Next(3) == 0 ? null : new AwayDisk(isStick: dice.Next(2) == 0))
                Do($"monkey {dice.Next(1, 20)} lucky");
            Do($"wait {dice.NextDouble() * 3:0.0}");
        }
        Do("wait 2");
        Assert.False(Db.IsFailing);
        Assert.Empty(SaveAudit.Differences());
    }
}
