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
        Db.Save(row);
        Restart();
        Assert.Equal([(1, false), (7, true)], CannonManager.GetInstance().listCannonModel.Take(2).Select(c => (c.level, c.isUnlock)));
        Assert.Equal(0, Definitions.Get<CannonAssetData>().listCannonModel[1].level);
        Assert.Equal(1, CannonManager.GetInstance().GetCannonWithID(2)!.evolutionLevel); // it has no ninth
    }
}
