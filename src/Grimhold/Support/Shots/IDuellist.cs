namespace Grimhold;

/// <summary>A fighter in a duel, as shots and skills know him.</summary>
public interface IDuellist : IShotTarget
{
    /// <summary>Makes him a hero with a weapon. Without one he is the player's own, with all that he wears.</summary>
    void SetMainHero(CharacterModel hero, ItemModel? itemModel);

    /// <summary>Takes a percent of his health by a bomb that is nobody's. Once the duel is decided it takes nothing.</summary>
    void TakeBomb(float bloodPercent);
}
