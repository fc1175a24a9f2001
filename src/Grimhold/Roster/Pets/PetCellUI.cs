/*
 * Draws one pet in a cell and reports when it is selected. SetItemData keeps the pet in curItems
 * and fills the cell; SelectItem raises Selected with that pet. The static look-ups for icon and
 * frame also serve the fusion popup.
 */
namespace Grimhold;

/// <summary>The cell of a pet, in the colour of its rank.</summary>
public sealed class PetCellUI : Component
{
    public Image bgRank, imgPet;
    public Label lblLevel;
    /// <summary>The mark of a pet that goes with a hero.</summary>
    public Node equipObj;
    public Node selectObj;

    public Signal<PetModel> Selected { get; set; } = new();

    [NotCopied] public PetModel? curItems;

    public static PetAssetModel? LooksOf(PetModel pet) => Definitions.Get<PetAssetData>().GetPetAssetWithID(pet.petDBModel.petID);
    public static Sprite? IconOf(PetModel pet) => LooksOf(pet)?.petIconspr;
    public static Sprite FrameOf(PetModel pet) =>
        GameAssetDataManager.instance.bgRankSpriteAsstData.GetRankSprite(pet.petDBModel.evolutionLevel);

    public void SetItemData(PetModel pet, bool isChosen = false)
    {
        curItems = pet;
        bgRank.Sprite = FrameOf(pet);
        imgPet.Sprite = IconOf(pet);
        lblLevel.WriteTerm("lv", pet.petDBModel.level);
        // Owner 0 stands for no hero. ItemPetEquipUI switches this mark off again after the call.
        equipObj.IsOn = pet.petDBModel.heroOwnerID > 0;
        selectObj.IsOn = isChosen;
    }

    public void SelectItem()
    {
        // Until SetItemData has run there is no pet to report.
        if (curItems is not null) Selected.Raise(curItems);
    }
}
