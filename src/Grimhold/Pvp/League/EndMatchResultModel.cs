namespace Grimhold;

/// <summary>The changes that a match has brought, as the server tells them.</summary>
public sealed class EndMatchResultModel
{
    const int MostPoints = 1_000_000, MostPrizes = 8;

    /// <summary>By how many leagues the player has risen or fallen; 0 if he stays.</summary>
    public int increaseLeague;
    public int currLeague;
    /// <summary>The league points that were won or lost.</summary>
    public int winPoint;
    /// <summary>The prize for a rise.</summary>
    public List<LevelBonusItemModel> list = [];

    /// <summary>Takes over an answer. False if something is missing. A prize that this game does not know is left out.</summary>
    public bool PasterData(ServerReply? data)
    {
        if (data?.Clamped(-MostPoints, MostPoints, "increaseLeague", "currLeague", "winPoint") is not { } values
            || data.List("listbonusItem", MostPrizes) is not { } entries) return false;
        currLeague = Leagues.Within(values[1]);
        increaseLeague = values[0];
        winPoint = values[2];
        list = [];
        foreach (var entry in entries)
        {
            var prize = new LevelBonusItemModel();
            if (!prize.PasterFromData(entry)) return false;
            if (Reward.Of(prize).Fault() is null) list.Add(prize);
        }
        return true;
    }
}
