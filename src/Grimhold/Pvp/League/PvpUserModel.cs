namespace Grimhold;

/// <summary>The player's standing in the duels, as the server has it.</summary>
public sealed class PvpUserModel
{
    const int Most = 1_000_000_000;

    public int id, league = 1;
    /// <summary>The player's place among all players.</summary>
    public int rank;
    public int win, lose;
    /// <summary>The points of the league; not the duel points that the player spends.</summary>
    public int point;
    public string name = "", avatar = "", locale = "";

    public PvpUserModel Copy() => (PvpUserModel)MemberwiseClone();

    /// <summary>Takes over an answer. False if something is missing.</summary>
    public bool PasterData(ServerReply? data)
    {
        if (data?.Whole("id", 1, int.MaxValue) is not { } number || data.Text("avatar") is not { } picture
            || data.Text("locale") is not { } country || !data.Has("name")
            || data.Clamped(0, Most, "league", "rank", "win", "lose", "point") is not { } values) return false;
        id = (int)number;
        name = data.Name("name");
        avatar = picture;
        locale = country;
        league = Leagues.Within(values[0]);
        rank = values[1];
        win = values[2];
        lose = values[3];
        point = values[4];
        return true;
    }
}
