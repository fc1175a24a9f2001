namespace Grimhold;

/// <summary>How the player stands in the duels, as the server has it.</summary>
public sealed class PvpUserModel
{
    const int Most = 1_000_000_000;

    public int id, league = 1;
    /// <summary>His place among all players.</summary>
    public int rank;
    public int win, lose;
    /// <summary>Of the league; not the duel points that he spends.</summary>
    public int point;
    public string name = "", avatar = "", locale = "";

    public PvpUserModel Copy() => (PvpUserModel)MemberwiseClone();

    /// <summary>False if something is missing.</summary>
    public bool PasterData(ServerReply? data)
    {
        if (data?.Whole("id", 1, int.MaxValue) is not { } number || data.Text("avatar") is not { } picture || data.Text("locale") is not { } country
            || !data.Has("name") || data.Clamped(0, Most, "league", "rank", "win", "lose", "point") is not { } values) return false;
        (id, name, avatar, locale) = ((int)number, data.Name("name"), picture, country);
        (league, rank, win, lose, point) = (Leagues.Within(values[0]), values[1], values[2], values[3], values[4]);
        return true;
    }
}
