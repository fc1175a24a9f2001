namespace Grimhold;

/// <summary>An item, and what can be done with one of its kind.</summary>
public sealed class PopupItemsController : Component
{
    public Label lblTitle;
    public ItemDetailUIController itemDetail;
    public WeaponDetailUI weapon;
    public ItemUpgradeController itemUpgradeController;
    public Node stats, forWeapons, forOthers;

    public void showItemDetail(ItemModel item)
    {
        lblTitle.Term = $"{item.itemType}";
        itemDetail.SetItemDetail(item, null);
        stats.IsOn = item.itemType != ItemType.Material;
        forWeapons.IsOn = item.itemType == ItemType.Weapon;
        forOthers.IsOn = item.itemType is ItemType.Armor or ItemType.Artifact;
        if (forWeapons.IsOn) weapon.SetItemDetail(item);
        if (forOthers.IsOn) itemUpgradeController.SetItemDetail(item);
    }
}
