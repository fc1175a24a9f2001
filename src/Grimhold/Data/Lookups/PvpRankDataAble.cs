/*
 * Finds a league's name, picture and colour by its rank number.
 */
namespace Grimhold;

/// <summary>The leagues of the duels.</summary>
[DataFile("PvpRankDataAble")]
public class PvpRankDataAble
{
    public List<PvpRankSprite> listRank = [];

    /// <summary>
    /// Matches the rank field, not the list position: the first match wins, and none gives null.
    /// </summary>
    public PvpRankSprite? GetRankData(int rank) => listRank.Find(r => r.rank == rank);
}

public class PvpRankSprite
{
    public int rank;
    [Names("term")] public string name = "";
    public Sprite? image;
    public Color rankColor = Color.White;
}
