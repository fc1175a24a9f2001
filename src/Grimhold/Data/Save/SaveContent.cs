namespace Grimhold;

/// <summary>What a look into a save or a copy finds.</summary>
enum SaveContent
{
    /// <summary>It can't be read, or has heroes and no player.</summary>
    Damaged,
    /// <summary>Neither player nor hero.</summary>
    Nothing,
    /// <summary>A player who has earned a hero, and has none.</summary>
    NoHero,
    /// <summary>Heroes, and a player whose step in the lessons is lost: he would be taken for a new one, without money and allies.</summary>
    NoStep,
    Whole,
}
