namespace Grimhold;

/// <summary>Reads rewards from the game server's answers.</summary>
public static class ServerReward
{
    const int Most = 1_000_000;

    /// <summary>Takes over an entry of a server's answer. False if something is missing in it, or if it is no kind of reward.</summary>
    public static bool PasterFromData(this LevelBonusItemModel reward, ServerReply data)
    {
        if (data.Clamped(0, Most, "id", "itemRank", "bonusValue", "numbBonus") is not { } numbers
            || !Enum.TryParse(data.Text("bonusItemTypes"), out reward.bonusItemTypes) || !Enum.IsDefined(reward.bonusItemTypes))
            return false;
        reward.id = numbers[0];
        reward.itemRank = numbers[1];
        reward.bonusValue = numbers[2];
        reward.numbBonus = numbers[3];
        return true;
    }
}
