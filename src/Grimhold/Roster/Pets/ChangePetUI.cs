namespace Grimhold;

/// <summary>The popup behind a hero's pet slot: one pet in full, above the list of all.</summary>
public sealed class ChangePetUI : Component
{
    public PetDetailUI petDetailUI;
    public ListPetUI listPetUI;
    /// <summary>What stands in place of pet and list for a player without pets.</summary>
    public Node noPets;
    public WayToCases btnCases;

    protected override void OnCreated() => Watch(PetManager.GetInstance().Changed, Show);

    /// <summary>Shows the pets for a hero. It begins with his own, else with the last free one of the list.</summary>
    public void ShowPetUI(CharacterModel hero)
    {
        petDetailUI.ownerHero = hero;
        SelectPet(PetManager.GetInstance().WornBy(hero.charID) ?? FreePet);
        listPetUI.ScrollTo(petDetailUI.curPetModel);
    }

    PetModel? FreePet => listPetUI.listPetModel.FindLast(pet => pet.petDBModel.heroOwnerID < 1);

    public void SelectPet(PetModel? pet)
    {
        petDetailUI.SetPetDetail(pet);
        listPetUI.listItemsCell.Refresh();
    }

    public void SortBy(ListPetUI.Sort by, bool on)
    {
        if (on) listPetUI.ReloadItem(by);
    }

    public void ShowCases()
    {
        this.CloseOwnPopup();
        HeroHomeTab.instance?.ShowCaseWith(BonusItems.BonusItemType.Pet);
    }

    /// <summary>Shows a pet anew: the one that was shown may have been fused away.</summary>
    void Show()
    {
        listPetUI.Show(pet => pet == petDetailUI.curPetModel);
        noPets.IsOn = listPetUI.listPetModel.Count == 0;
        btnCases.ShowFor(BonusItems.BonusItemType.Pet);
        listPetUI.Node.Parent!.IsOn = !noPets.IsOn;
        SelectPet(petDetailUI.curPetModel is { } shown && listPetUI.listPetModel.Contains(shown) ? shown : FreePet);
    }
}
