namespace Grimhold;

/// <summary>The mark on an item's cell that it will be used in a fusion, or that it can't be.</summary>
public sealed class ItemFusionUI : Component
{
    public Node checkObj, lockObj;

    public void Show(bool isSelect, bool isLocked = false)
    {
        checkObj.IsOn = isSelect;
        lockObj.IsOn = isLocked;
    }
}
