namespace Grimhold;

/// <summary>What a look into a save or a copy finds, the worst first.</summary>
enum SaveContent
{
    /// <summary>The file can't be read.</summary>
    Damaged,
    /// <summary>The file is sound, but nobody has played with it.</summary>
    Nothing,
    /// <summary>
    /// Somebody has played with the save, and a part of it is lost: a table, a column, a number, the player, his step in the lessons or all
    /// heroes.
    /// </summary>
    Part,
    Whole,
}
