using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Reads and writes the cards of the secret event as they stand in the save: joined by "#", each of six numbers joined by "_".
/// </summary>
static class SecretCards
{
    public static string Write(IEnumerable<LevelBonusItemModel> cards) => string.Join('#', cards.Select((card, place) =>
        $"{place + 1}_{(int)card.bonusItemTypes}_{card.numbBonus}_{card.itemRank}_{card.bonusValue}_{card.extendValue}"));

    /// <summary>Reads cards, and leaves out what is no card of this event.</summary>
    public static List<LevelBonusItemModel> Read(string? text, SecretEventModel rules) =>
        [.. (text ?? "").Split('#').Select(card => Card(card, rules)).OfType<LevelBonusItemModel>().Where(card => IsOfEvent(card, rules))];

    static bool IsOfEvent(LevelBonusItemModel card, SecretEventModel rules) => card.bonusItemTypes == GrandPrize
        ? card.extendValue >= 0 && card.extendValue < rules.listItemsGrandPrize.Count
        : Enum.IsDefined(card.bonusItemTypes) && Reward.Of(card).Fault() is null;

    /// <summary>The numbers among the pieces of a text.</summary>
    public static List<int> Numbers(string? text, char separator) =>
        [.. (text ?? "").Split(separator).Select(piece => int.TryParse(piece, out var number) ? number : (int?)null).OfType<int>()];

    static LevelBonusItemModel? Card(string text, SecretEventModel rules) =>
        Numbers(text, '_') is [var id, var kind, var count, var rank, var value, var set] ? new()
        {
            id = id,
            bonusItemTypes = (BonusItems.BonusItemType)kind,
            numbBonus = count,
            itemRank = rank,
            bonusValue = value,
            extendValue = set,
            prizes = rules.PrizesOf((BonusItems.BonusItemType)kind, value)
        } : null;
}
