namespace Grimhold;

/// <summary>The opponent of a duel, with research of his own.</summary>
public class PvpOpponentDataModel
{
    public double GetHeroReSearchDamage(double damage) => damage;
    public float GetItemDamage(ItemModel item, int levelItem, CharacterModel? heroEquip) => item.GetItemDamage(levelItem, heroEquip);
}
