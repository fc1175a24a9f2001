namespace Grimhold;

/// <summary>On an item's cell: it will be used, or it can't be.</summary>
public sealed class ItemFusionUI : Component
{
    public Node checkObj, lockObj;

    public void Show(bool isSelect, bool isLocked = false)
    {
        checkObj.IsOn = isSelect;
        lockObj.IsOn = isLocked;
    }
}
