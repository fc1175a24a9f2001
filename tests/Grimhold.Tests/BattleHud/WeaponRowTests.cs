namespace Grimhold.Tests;

public class WeaponRowTests : BattleTest
{
    static PlayerModel Save => GameDataManager.GetInstance().playerData;
    static WeaponInGameUI Row => BattleHud.instance!.listWeaponInGame[0];

    [Theory]
    [InlineData(1, 100)]
    [InlineData(2, 107)]
    [InlineData(11, 196)]
    public void ALevelCostsScrap(int level, double price)
    {
        Fight("1 4");
        var weapon = Row.curItem!;
        (weapon.level, weapon.lvUpGold) = (level, 100);
        Row.ReloadData();
        Save.playerdata.scrap = price - 1;
        Row.UpgradeAction();
        Assert.Equal(level, weapon.level);
        Save.playerdata.scrap = price;
        Row.UpgradeAction();
        Frame();
        Assert.Equal((level + 1, level + 1, 0), (weapon.level, Save.listAllItemsDB[weapon.counterID].level, Save.playerdata.scrap));
    }

    [Fact]
    public void AtItsTopNothingIsPaid()
    {
        Fight("1 4");
        Row.curItem!.level = Row.curItem.evolutionList[0].maxLevel;
        Save.playerdata.scrap = 1e9;
        Row.UpgradeAction();
        Assert.Equal(1e9, Save.playerdata.scrap);
    }

    /// <summary>An armour alone is no weapon.</summary>
    [Fact]
    public void WhoHasNoWeaponHasNoRow()
    {
        Fight("1 4");
        var armour = Save.AddNewItems(GameDataManager.GetInstance().GetItemWithId(201)!, 1, 1)!;
        var row = Save.listMainHeroesDB[1];
        (row.itemWeapon, row.itemArmor) = (0, armour.counterID);
        Row.SetHero(Save.GetMainHeroWithId(1)!);
        Assert.False(Row.Node.IsOn);
    }
}
