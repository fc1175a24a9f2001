/*
 * Checks that cannon rows and loot box counters outlive a restart. Each test changes a manager,
 * calls Restart and then fetches the manager anew through GetInstance, so the values it reads come
 * from the save.
 */
namespace Grimhold.Tests;

public class CannonTests : ProfileTest
{
    [Fact]
    public void AnUnlockedCannonStaysUnlocked()
    {
        var cannon = CannonManager.GetInstance().listCannonModel[1];
        Assert.False(cannon.isUnlock);
        CannonManager.GetInstance().UnlockCannon(cannon);
        var row = CannonManager.GetInstance().listCannonDBModel.Single();
        (row.level, row.evolutionLevel) = (7, 9);
        CannonManager.GetInstance().UpdateCannonDB(row);
        Restart();
        // The first cannon has no row and stays locked at level 1; the second takes level 7 from
        // its row.
        Assert.Equal([(1, false), (7, true)], CannonManager.GetInstance().listCannonModel.Take(2).Select(c => (c.level, c.isUnlock)));
        // Unlocking must touch the manager's model only, never the shared definition.
        Assert.False(Definitions.Get<CannonAssetData>().GetCannonWithID(2)!.isUnlock);
        Assert.Equal(1, CannonManager.GetInstance().GetCannonWithID(2)!.evolutionLevel); // it has no ninth
    }

    [Fact]
    public void CountersOfACaseCanBeginAnew()
    {
        var boxes = LootBoxManager.GetInstance();
        boxes.SaveLootBoxDbModel(new() { id = 3, numbOpen = 4, numbHardOpen = 2 });
        Restart();
        Assert.Equal(4, LootBoxManager.GetInstance().listLootBoxDBModel[3].numbOpen);
        LootBoxManager.GetInstance().ResetData();
        Restart();
        // The reset sets the counters to zero but keeps the row.
        var row = LootBoxManager.GetInstance().listLootBoxDBModel.Values.Single();
        Assert.Equal((3, 0, 0), (row.id, row.numbOpen, row.numbHardOpen));
    }
}
