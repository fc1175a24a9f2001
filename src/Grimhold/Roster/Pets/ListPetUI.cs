namespace Grimhold;

/// <summary>The grid of the player's pets: the highest first, and of equals the one that came last.</summary>
public sealed class ListPetUI : Component
{
    public enum Sort { Power, Level, Rank, Type }

    public CellList listItemsCell;
    public Sort itemSortType;
    /// <summary>Set it to leave out pets that go with a hero.</summary>
    public bool hideEquip;

    public Signal<PetModel> Selected { get; set; } = new();

    /// <summary>The pets, in the order in which they are shown.</summary>
    [NotCopied] public List<PetModel> listPetModel = [];

    Func<PetModel, bool> isChosen = _ => false;
    PetModel? itemExcept;

    public static IEnumerable<PetModel> Sorted(IEnumerable<PetModel> pets, Sort by) => (by switch
    {
        Sort.Level => pets.OrderBy(pet => pet.petDBModel.level),
        Sort.Rank => pets.OrderBy(pet => pet.petDBModel.evolutionLevel),
        Sort.Type => pets.OrderBy(pet => pet.petDBModel.evolutionLevel).ThenBy(pet => pet.petDBModel.petID),
        _ => pets.OrderBy(pet => pet.GetPetCP())
    }).Reverse();

    public void Show(Func<PetModel, bool> chosen, PetModel? except = null)
    {
        isChosen = chosen;
        itemExcept = except;
        // A save may hold pets that the game does not define.
        var listed = PetManager.GetInstance().listPet
            .Where(pet => pet != except && pet.characterModel.evolutionList.Count > 0 && !(hideEquip && pet.petDBModel.heroOwnerID > 0));
        listPetModel = [.. Sorted(listed, itemSortType)];
        listItemsCell.Show(listPetModel, (PetCellUI cell, PetModel pet) => cell.SetItemData(pet, chosen(pet)));
    }

    public void ReloadItem(Sort by)
    {
        if (by == itemSortType) return;
        itemSortType = by;
        Show(isChosen, itemExcept);
        ScrollTo(null);
    }

    public void ScrollTo(PetModel? pet) => listItemsCell.ScrollTo(pet is null ? 0 : Math.Max(0, listPetModel.IndexOf(pet)));

    public void SelectItem(PetModel pet) => Selected.Raise(pet);
}
