namespace Grimhold;

/// Definitions, and what screens hand to each other.
public class GameDataManager
{
    static GameDataManager? instance;

    public PlayerModel playerData = new();
    public readonly List<int> listNewItemID = [], listNewAlliesID = [], listNewRecipeID = [];
    public ListCharacter listMainCharacter = new(), listSupportCharacter = new();
    public ListItemModel lisItemWeaponModel = new(), lisItemArmorModel = new(), lisItemArtifactModel = new(), lisItemMaterialModel = new();

    static GameDataManager() => World.Reset += () => instance = null;

    public static GameDataManager GetInstance() => instance ??= new();

    public ListCharacter GetListMainCharacter() => listMainCharacter;
    public ListCharacter GetlistSupportCharacter() => listSupportCharacter;
    public ListItemModel GetlisItemWeaponModel() => lisItemWeaponModel;
    public ListItemModel GetlisItemArmorModel() => lisItemArmorModel;
    public ListItemModel GetlisItemArtifactModel() => lisItemArtifactModel;
    public ListItemModel GetlisItemMaterialModel() => lisItemMaterialModel;
}
