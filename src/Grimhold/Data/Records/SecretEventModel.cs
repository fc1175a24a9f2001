namespace Grimhold;

/// <summary>A secret event: how many cards of each tier lie on its board, and what they may hide.</summary>
public class SecretEventModel
{
    public int id;
    [Names("term")] public string name = "", description = "";
    public int numbNormalSlot = 10, numbMediumSlot = 5, numbHardSlot = 5, numbSuperHardSlot = 5, numbGrandPrizeSlot = 5;
    public StarRewardModel listItemsNormal = new(), listItemsMedium = new(), listItemsHard = new(), listItemsSuperHard = new();
    public List<StarRewardModel> listItemsGrandPrize = [];
}

public class ListSecretEventData
{
    public List<SecretEventModel> listSecretEventModel = [];
}
