namespace Grimhold;

/// <summary>What a look into a save or a copy finds, the worst first.</summary>
enum SaveContent
{
    /// <summary>It can't be read.</summary>
    Damaged,
    /// <summary>Nobody has played.</summary>
    Nothing,
    /// <summary>Somebody has, and a part is lost: a table, a column, a number, the player, his step in the lessons or all heroes.</summary>
    Part,
    Whole,
}
