/*
 * Holds what a player owns as plain mutable records, each pairing a definition with its own level
 * and, except for pieces, its evolution, both counted from 1.
 */
namespace Grimhold.Tools;

/// <summary>A weapon.</summary>
public class Arm
{
    public required Weapon Def;
    public int Level = 1, Evolution = 1;
    public bool Worn;
}

/// <summary>A hero.</summary>
public class Owned
{
    public required Hero Def;
    public int Level = 1, Evolution = 1;
    public required Arm Arm;
    /// <summary>
    /// Evolution 1 is row 0, so an Evolution past the end of the list throws here.
    /// </summary>
    public Step Row => Def.evolutionList[Evolution - 1];
}

/// <summary>An armour or artifact.</summary>
public class Piece
{
    public required Weapon Def;
    public int Level = 1;
    /// <summary>
    /// Null while nobody wears it; Extras matches the wearer by reference.
    /// </summary>
    public Owned? By;
}

/// <summary>An ally.</summary>
public class Friend
{
    public required Hero Def;
    public int Level = 1, Evolution = 1;
    public Arm? Arm;
    public Step Row => Def.evolutionList[Evolution - 1];
}

public class Pet
{
    public required Hero Def;
    public int Level = 1, Evolution = 1;
    public Step Row => Def.evolutionList[Evolution - 1];
}
