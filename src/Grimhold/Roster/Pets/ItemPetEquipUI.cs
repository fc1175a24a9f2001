namespace Grimhold;

/// <summary>The place on a hero's screen that holds his pet, which also stands beside him.</summary>
public sealed class ItemPetEquipUI : Component
{
    public PetCellUI cell;
    public PetFigureUI figure;
    public Node petSlot, imgEmpty, lockObj;
    /// <summary>The mark that a pet is free for this hero.</summary>
    public Node notifiPet;

    /// <summary>The screen to which this slot belongs.</summary>
    public HeroUIController heroUI;

    static FeatureLockData.Lock Door => FeatureLockData.Of("Pets");

    protected override void OnCreated()
    {
        Watch(heroUI.Shown, ReloadUI);
        Listen(PetManager.GetInstance().Changed, heroUI.ReloadData);
    }

    void ReloadUI()
    {
        var hero = heroUI.curHero;
        var pet = hero is null ? null : PetManager.GetInstance().WornBy(hero.charID);
        figure.Show(pet);
        petSlot.IsOn = hero is not null && Profile.Owns(hero);
        cell.Node.IsOn = pet is not null;
        imgEmpty.IsOn = pet is null && !Door.IsLocked;
        lockObj.IsOn = pet is null && Door.IsLocked;
        notifiPet.IsOn = hero is not null && PetsWaiting.IsFor(hero);
        if (pet is null) return;
        cell.SetItemData(pet);
        cell.equipObj.IsOn = false;
    }

    public void SelectPet()
    {
        if (lockObj.IsOn) Main.ShowAlert("", Door.Condition);
        else if (heroUI.curHero is { } hero) GamePopupController.instance?.ShowPopupChangePet(hero);
    }
}
