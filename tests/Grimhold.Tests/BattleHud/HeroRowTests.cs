/*
 * Checks what levels cost a hero in battle, who pays for them, and how they come by themselves in
 * rented time. Bind starts a battle, fills the purse, sets the mode and only then binds the first
 * row, so that its price is reckoned from all of these. UpgradeHero and AutoUpgradeHero then buy,
 * and the tests compare the row, the saved profile and the purse. Rented time is stored for place
 * 0 before the battle begins.
 */
namespace Grimhold.Tests;

public class HeroRowTests : BattleTest
{
    static HeroIngameCellUI Row => BattleHud.instance!.listHeroInGame[0];

    /// <summary>Binds the row to hero 1, whose levels are sold from 100 coins on.</summary>
    void Bind(int level, int step = 1, double coins = 1e9, GamePlayType mode = GamePlayType.Campain)
    {
        Fight($"1 4 1:{level}");
        (Player.money, Player.token) = (coins, coins);
        // The mode must be set before SetHero, and the endless road reads a level of its own.
        // Coins and tokens start equal, so a test can see which of them paid.
        Game.gamePlayType = mode;
        if (mode == GamePlayType.EndLess) Profile.listMainHeroesDB[1].enlessLevel = level;
        Row.SetHero(Profile.GetMainHeroWithId(1)!);
        Row.SetLevelUpgrade(step);
    }

    [Theory]
    [InlineData(1, 1, 100)]
    [InlineData(2, 1, 107)]
    [InlineData(1, 2, 207)]
    [InlineData(1, 5, 100 + 107 + 114 + 122 + 131)]
    public void ManyLevelsCostWhatTheyWouldCostOneByOne(int level, int step, double price)
    {
        Bind(level, step);
        Assert.Equal(price, Row.totalGoldUpgrade);
        Row.UpgradeHero();
        Frame();
        Assert.Equal((1e9 - price, level + step, level + step), (Player.money, Row.curHero!.level, Profile.listMainHeroesDB[1].level));
    }

    /// <summary>The first evolution ends at level 60.</summary>
    [Fact]
    public void NobodyGrowsBeyondTheirEvolution()
    {
        // From level 58 a step of 100 is cut to the two levels that are left, and only those are
        // paid.
        Bind(58, step: 100);
        double price = Row.totalGoldUpgrade;
        Row.UpgradeHero();
        Assert.Equal((60, 1e9 - price), (Row.curHero!.level, Player.money));
        Row.UpgradeHero();
        Row.AutoUpgradeHero();
        Assert.Equal((60, 1e9 - price), (Row.curHero.level, Player.money));
    }

    [Fact]
    public void TooFewCoinsBuyNothing()
    {
        Bind(2, coins: 106);
        Assert.False(Row.btnUpgrade.IsInteractable);
        // The call goes past the disabled button, so the method itself must refuse: level 2 costs
        // 107, one coin more than he has.
        Row.UpgradeHero();
        Assert.Equal((2, 106), (Row.curHero!.level, Player.money));
        Player.money = 107;
        Frame();
        Assert.True(Row.btnUpgrade.IsInteractable);
        Row.AutoUpgradeHero();
        Assert.Equal((3, 0), (Row.curHero!.level, Player.money));
    }

    [Fact]
    public void CoinsFromADroneLightTheDock()
    {
        Bind(2, coins: 0);
        Frame();
        var dock = BattleHud.instance!.listHeroColumn[0];
        Assert.False(dock.btnUpgrade.IsInteractable);
        MaxMediationHelper.PaysAtOnce = true;
        GamePopupInGameController.instance!.ShowPopupDroneClaim();
        Scene.Single<DroneSupplyClaimUI>()!.ClaimExtraAction();
        // The dock's button is brought up to date by a frame, not by the claim alone.
        Frame();
        Assert.True(dock.btnUpgrade.IsInteractable);
        Assert.Equal(Color.White, dock.price.lblAmount.Tint);
    }

    /// <summary>
    /// The price doubles with every tenth level; who stands before a full ten pays ten times as much, for all levels of the step.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 100)]
    [InlineData(9, 1, 171 * 2 * 10)]
    [InlineData(9, 2, (171 * 2 + 183 * 2) * 10)]
    public void TheEndlessRoadHasPricesOfItsOwn(int level, int step, double price)
    {
        // At level 9 the base price of 171 is doubled and then multiplied by ten, which makes
        // 3420. A step of two costs (342 + 366) * 10 = 7080, so the second level pays the tenfold
        // price as well.
        Bind(level, step, mode: GamePlayType.EndLess);
        Assert.Equal(price, Row.totalGoldUpgrade);
        Row.UpgradeHero();
        Assert.Equal((1e9 - price, 1e9, level + step), (Player.token, Player.money, Profile.listMainHeroesDB[1].enlessLevel));
    }

    [Fact]
    public void TheChosenStepIsKeptForTheNextBattle()
    {
        Prefs.SetInt("NumbHeroLVUp", 9); // there are only eight
        Bind(1);
        GamePopupInGameController.instance!.drawer!.Open();
        Frame();
        var steps = Scene.Single<UpgradeHeroNumbControl>()!;
        Assert.Equal((0, 1), (steps.curIndex, Row.numbLevelUpgrade));
        steps.ChangeNumbLeveUp();
        steps.ChangeNumbLeveUp();
        // Begun without Bind, which would set the step itself and hide whether the saved one was
        // read.
        Fight("1 4");
        Assert.Equal(5, Row.numbLevelUpgrade);
    }

    [Fact]
    public void ALevelShowsInTheDockAndCountsInTheFight()
    {
        Bind(5);
        var dock = BattleHud.instance!.listHeroColumn[0];
        // Damage is read from the fighter on the wall, so a level that reached only the profile or
        // the label would fail.
        double damage = Castle.listMainHero[0]._mainHeroController!._heroData.GetHeroDamage();
        dock.UpgradeHero();
        Assert.Equal("Lv 6", dock.lblLevel.Text);
        Assert.True(Castle.listMainHero[0]._mainHeroController!._heroData.GetHeroDamage() > damage);
        Assert.False(BattleHud.instance.listHeroColumn[1].Node.IsOn);
    }

    /// <summary>They are rented for a while, as an ad pays it: a level every two seconds until the time is over.</summary>
    [Fact]
    public void LevelsComeByThemselvesWhileTheTimeLasts()
    {
        AutoUpdateDBAssetData.SetAutoUpgradeTime(5, 0);
        Bind(1);
        Row.AutoUpgradeAction();
        // The first level comes at once, the next ones after 2 and 4 seconds, which leads from 1
        // to 4. The one due at 6 seconds falls outside the 5 that were rented.
        Play(4.5);
        Assert.Equal(4, Row.curHero!.level);
        Play(6);
        Assert.Equal((4, 0, 0), (Row.curHero!.level, AutoUpdateDBAssetData.GetTimeAutoUpgrade(0), Prefs.GetInt("Auto_update_0")));
    }

    [Fact]
    public void RentedTimeRestsWhileItIsOffAndOnceThePlaceIsBought()
    {
        AutoUpdateDBAssetData.SetAutoUpgradeTime(120, 0);
        Bind(1);
        Row.AutoUpgradeAction();
        Play(2.5);
        Row.AutoUpgradeAction();
        Play(5);
        // Three seconds were used up before the switch went off, and the 5 seconds after it cost
        // nothing. Once the place is bought, levels go on while the clock stays at 117.
        Assert.Equal((3, 117), (Row.curHero!.level, AutoUpdateDBAssetData.GetTimeAutoUpgrade(0)));
        AutoUpdateDBAssetData.SetAutoUpgradeStatus(1, 0);
        AutoUpgradeHeroManager.instance!.UpdateData(0, ads: false);
        Play(2.5);
        Assert.Equal((5, 117), (Row.curHero.level, AutoUpdateDBAssetData.GetTimeAutoUpgrade(0)));
        Fight("1 4");
        Assert.True(Row.curHero.level > 5, "it goes on in the next battle");
    }

    [Fact]
    public void RentedTimeRestsWhileAHeroIsTriedOut()
    {
        AutoUpdateDBAssetData.SetAutoUpgradeTime(120, 0);
        // The switch is stored as on, so only the kind of battle can be what stops the clock.
        Prefs.SetInt("Auto_update_0", 1);
        Fight("0 2 7");
        Play(5);
        Assert.Equal(120, AutoUpdateDBAssetData.GetTimeAutoUpgrade(0));
    }
}
