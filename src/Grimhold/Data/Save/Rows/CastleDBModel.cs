using SQLite;

namespace Grimhold;

/// <summary>The castle and its line-up, in a single row.</summary>
public sealed class CastleDBModel
{
    /// <summary>The id of the castle's definition.</summary>
    [PrimaryKey, Unique] public int id { get; set; }
    public int level { get; set; }
    public string? heroes { get; set; }
    public int equip { get; set; }
    /// <summary>The allies in the slots 1, 3, 2 and 4, by their indexHero. 0 is an empty slot.</summary>
    public int leftHero1 { get; set; }
    public int leftHero2 { get; set; }
    public int rightHero1 { get; set; }
    public int rightHero2 { get; set; }
    /// <summary>The heroes on the wall, by charID; 0 is an empty slot.</summary>
    public int mainHero1 { get; set; }
    public int mainHero2 { get; set; }
    public int mainHero3 { get; set; }
    public int mainHero4 { get; set; }

    /// <summary>The heroes on the wall, in the order of their places.</summary>
    public int[] Squad() => [mainHero1, mainHero2, mainHero3, mainHero4];
}
