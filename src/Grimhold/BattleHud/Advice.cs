namespace Grimhold;

/// <summary>Something that the player could do now, and what it would add to the strength of his squad: 0.1 is a tenth.</summary>
/// <param name="Hero">Whom it is about, if it is about one.</param>
/// <param name="Item">What he would wear or raise.</param>
/// <param name="Level">How far the player's money brings it.</param>
public readonly record struct Advice(DefeatTip Tip, double Gain, CharacterModel? Hero = null, ItemModel? Item = null, int Level = 0);
