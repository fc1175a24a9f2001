/*
 * Checks the first weapon row of the battle HUD: what a level costs, when the button is locked,
 * when the row is hidden and how a level reaches the hero. The tests change the item behind the
 * row directly, so ReloadData has to follow before the button is read.
 */
namespace Grimhold.Tests;

public class WeaponRowTests : BattleTest
{
    static WeaponInGameUI Row => BattleHud.instance!.listWeaponInGame[0];

    /// <summary>
    /// The prices fit lvUpGold * 1.07^(level - 1), rounded down: with 100, level 2 costs 107 and
    /// level 11 costs 196.
    /// </summary>
    [Theory]
    [InlineData(1, 100)]
    [InlineData(2, 107)]
    [InlineData(11, 196)]
    public void ALevelCostsScrap(int level, double price)
    {
        Fight("1 4");
        var weapon = Row.curItem!;
        weapon.level = level;
        weapon.lvUpGold = 100;
        Row.ReloadData();
        // One scrap too few must change nothing; the exact price is enough and leaves 0.
        Player.scrap = price - 1;
        Row.UpgradeAction();
        Row.ReloadData();
        Assert.Equal((level, false), (weapon.level, Row.btnUpgrade.IsInteractable));
        Player.scrap = price;
        Row.ReloadData();
        Assert.True(Row.btnUpgrade.IsInteractable);
        Row.UpgradeAction();
        Frame();
        Assert.Equal((level + 1, level + 1, 0), (weapon.level, Profile.listAllItemsDB[weapon.counterID].level, Player.scrap));
    }

    [Fact]
    public void AtItsTopNothingIsPaid()
    {
        Fight("1 4");
        Row.curItem!.level = Row.curItem.evolutionList[0].maxLevel;
        // With this much scrap, only the top level can be what locks the button.
        Player.scrap = 1e9;
        Row.UpgradeAction();
        Row.ReloadData();
        Assert.Equal((1e9, false), (Player.scrap, Row.btnUpgrade.IsInteractable));
    }

    /// <summary>An armour alone is no weapon.</summary>
    [Fact]
    public void WhoHasNoWeaponHasNoRow()
    {
        Fight("1 4");
        var armour = Profile.AddNewItems(Game.GetItemWithId(201)!, 1, 1)!;
        var row = Profile.listMainHeroesDB[1];
        row.itemWeapon = 0;
        row.itemArmor = armour.counterID;
        Row.SetHero(Profile.GetMainHeroWithId(1)!);
        Assert.False(Row.Node.IsOn);
    }

    [Fact]
    public void ALevelCountsFromTheNextShotOn()
    {
        Fight("1 4");
        var hero = Castle.listMainHero[0]._mainHeroController!;
        var shown = BattleHud.instance!.listHeroInGame[0].lblCP;
        var (before, told) = (hero._heroDataModel.damage, shown.Text);
        Player.scrap = 1e6;
        // No ReloadData follows: the upgrade itself has to reach the hero on the wall and his
        // label.
        Row.UpgradeAction();
        Assert.True(hero._heroDataModel.damage > before);
        Assert.NotEqual(told, shown.Text);
    }
}
