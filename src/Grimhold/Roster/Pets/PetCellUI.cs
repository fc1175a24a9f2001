namespace Grimhold;

/// <summary>A pet in a cell, in the colour of its rank.</summary>
public sealed class PetCellUI : Component
{
    public Image bgRank, imgPet;
    public Label lblLevel;
    /// <summary>It goes with a hero.</summary>
    public Node equipObj;
    public Node selectObj;

    public Signal<PetModel> Selected { get; set; } = new();

    [NotCopied] public PetModel? curItems;

    public static PetAssetModel? LooksOf(PetModel pet) => Definitions.Get<PetAssetData>().GetPetAssetWithID(pet.petDBModel.petID);
    public static Sprite? IconOf(PetModel pet) => LooksOf(pet)?.petIconspr;
    public static Sprite FrameOf(PetModel pet) => GameAssetDataManager.instance.bgRankSpriteAsstData.GetRankSprite(pet.petDBModel.evolutionLevel);

    public void SetItemData(PetModel pet, bool isChosen = false)
    {
        (curItems, bgRank.Sprite, imgPet.Sprite) = (pet, FrameOf(pet), IconOf(pet));
        lblLevel.WriteTerm("lv", pet.petDBModel.level);
        (equipObj.IsOn, selectObj.IsOn) = (pet.petDBModel.heroOwnerID > 0, isChosen);
    }

    public void SelectItem()
    {
        if (curItems is not null) Selected.Raise(curItems);
    }
}
