namespace Grimhold;

/// <summary>What a match has changed.</summary>
public sealed class EndMatchResultModel
{
    const int MostPoints = 1_000_000, MostPrizes = 8, MostOfOne = 1_000_000;

    /// <summary>Not 0 if the league has changed, up or down.</summary>
    public int increaseLeague;
    public int currLeague;
    /// <summary>League points, won or lost.</summary>
    public int winPoint;
    /// <summary>The prize for a rise.</summary>
    public List<LevelBonusItemModel> list = [];

    /// <summary>False if something is missing. A prize that this game does not know is left out.</summary>
    public bool PasterData(ServerReply? data)
    {
        if (data?.Clamped(-MostPoints, MostPoints, "increaseLeague", "currLeague", "winPoint") is not { } values || data.List("listbonusItem", MostPrizes) is not { } entries) return false;
        (increaseLeague, currLeague, winPoint, list) = (values[0], Leagues.Within(values[1]), values[2], []);
        foreach (var entry in entries)
        {
            if (entry.Clamped(0, MostOfOne, "id", "itemRank", "bonusValue", "numbBonus") is not { } numbers
                || !Enum.TryParse(entry.Text("bonusItemTypes"), out BonusItems.BonusItemType kind) || !Enum.IsDefined(kind)) return false;
            var prize = new LevelBonusItemModel { id = numbers[0], itemRank = numbers[1], bonusValue = numbers[2], numbBonus = numbers[3], bonusItemTypes = kind };
            if (Reward.Of(prize).Fault() is null) list.Add(prize);
        }
        return true;
    }
}
