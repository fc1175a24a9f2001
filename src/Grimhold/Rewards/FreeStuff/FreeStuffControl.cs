namespace Grimhold;

/// <summary>The panel with the three gifts of one resource.</summary>
public sealed class FreeStuffControl : Component
{
    public FreeStuffType freeStuffType = FreeStuffType.Coins;
    public List<ItemFreeStuffControl> items;

    protected override void OnCreated()
    {
        Watch(FreeStuffManager.instance.Changed, ReloadData);
        Listen(Days.GetInstance().Begun, ReloadData); // a clock that was set back ends the wait
    }

    public void ReloadData()
    {
        foreach (var item in FreeStuffManager.PanelOf(freeStuffType).listItemFreeStuff)
            items[item._index].SetFreeStuffData(freeStuffType, item);
    }
}
