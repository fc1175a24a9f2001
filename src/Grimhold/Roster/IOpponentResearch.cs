namespace Grimhold;

/// <summary>The research of the player's opponent in a duel, which makes his heroes stronger as the player's own does here.</summary>
public interface IOpponentResearch
{
    /// <summary>Answers a hero's damage with what research adds to it.</summary>
    double GetHeroReSearchDamage(double damage);

    /// <summary>Answers the percent that an item of this level adds to the damage of who wears it.</summary>
    float GetItemDamage(ItemModel item, int levelItem, CharacterModel? heroEquip);
}
