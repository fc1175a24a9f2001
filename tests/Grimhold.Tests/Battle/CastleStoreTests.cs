/*
 * Checks that the castle row, with its level and the heroes placed on the wall, survives a
 * restart, and what is loaded when the saved row is damaged or reset. Each test changes the row
 * through CastleManager or straight in the database, restarts, and reads the manager again.
 */
namespace Grimhold.Tests;

public class CastleStoreTests : ProfileTest
{
    static CastleManager Castle => CastleManager.GetInstance();

    [Fact]
    public void ChangesOutliveAStart()
    {
        Granter.UnlockMainHero(2, 1);
        Granter.Grant(new(BonusItems.BonusItemType.AllyHero, 3, 1), CurrencySource.Other);
        var row = Castle.curCastleDBModel;
        row.level = 6;
        row.mainHero2 = 2;
        // The row holds the index of the owned ally and not its charID. After loading, that ally
        // stands at position 2 of listSupportHero.
        row.rightHero1 = Profile.listSupportCharacter.listCharacters[0].index;
        Castle.UpdateCastle(row);
        Restart();
        Assert.Equal((6, 2), (Castle.curCastleModel.level, Castle.curCastleDBModel.mainHero2));
        Assert.Equal(3, Castle.listSupportHero[2].charID);
    }

    /// <summary>The definition is shared by all who look it up.</summary>
    [Fact]
    public void TheDefinitionKeepsItsOwnLevel()
    {
        int level = Castle.listCastle.listCastle[0].level;
        Castle.UpdateCastle(new() { id = 1, level = 9 });
        Restart();
        Assert.Equal((9, level), (Castle.curCastleModel.level, Castle.listCastle.listCastle[0].level));
    }

    [Theory]
    [InlineData("delete from CastleDBModel")]
    [InlineData("update CastleDBModel set id = 77")]
    public void ASaveWithoutAKnownCastleGetsTheFirst(string damage)
    {
        Granter.UnlockMainHero(2, 1);
        // Damages the database behind the manager's back, so only the restart can notice it.
        Db.Execute(damage);
        Restart();
        Assert.Equal(1, Castle.curCastleModel.castleId);
        // The replacement row must also be one that can be saved, not merely shown.
        Castle.curCastleDBModel.mainHero3 = 2;
        Castle.UpdateCastle(Castle.curCastleDBModel);
        Restart();
        Assert.Equal(2, Castle.curCastleDBModel.mainHero3);
    }

    [Fact]
    public void AResetEmptiesTheWall()
    {
        Castle.UpdateCastle(new() { id = 1, level = 9, mainHero1 = 5, leftHero1 = 2 });
        Castle.ResetData();
        Restart();
        Assert.Equal((1, 0, 0), (Castle.curCastleModel.level, Castle.curCastleDBModel.mainHero1, Castle.curCastleDBModel.leftHero1));
    }

    [Fact]
    public void TheFirstBattleHasTheFirstHero()
    {
        Granter.UnlockMainHero(2, 1);
        Profile._playerdata.zoneID = 1;
        Profile._playerdata.stageID = 0;
        Profile._playerdata.Tutorial = 1;
        Profile.SavePlayerData();
        Restart();
        // The only hero unlocked here was put on the wall.
        Assert.Equal(2, Castle.curCastleDBModel.mainHero1);
    }
}
