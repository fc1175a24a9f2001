namespace Grimhold;

/// <summary>The ladder of the duels: league 1 spans the points from 0 to 100, and so on.</summary>
public static class Leagues
{
    const int Span = 100;

    static PvpRankDataAble Table => Definitions.Get<PvpRankDataAble>();

    /// <summary>The nearest league that there is to a number.</summary>
    public static int Within(int league) => Math.Clamp(league, 1, Table.listRank.Count);

    /// <summary>How far through a league these points are, from 0 to 1.</summary>
    public static float Fill(int league, int points) => Math.Clamp((points - Span * (league - 1f)) / Span, 0, 1);

    public static void Show(int league, Label name, Image picture)
    {
        var entry = Table.GetRankData(Within(league))!;
        name.Term = entry.name;
        name.Tint = entry.rankColor;
        picture.Sprite = entry.image;
    }
}
