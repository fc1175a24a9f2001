/*
 * Turns a comma-separated script line into reward entries, all parsed and checked before the popup
 * opens, so one bad entry throws and nothing is shown.
 */
using System.Globalization;

namespace Grimhold;

/// <summary>Gives rewards and shows them, for scripts: "ItemWeapon 7 rank 3, Gem 50" are the weapon 7 at rank 3 and 50 gems.</summary>
sealed class RewardCommand()
    : ScriptCommand("reward", "MainHero 4, Gem 50, ItemWeapon 7 2 rank 3, ...   kind, id or amount, and how many: what the player gets")
{
    public override Func<bool>? Run(string text)
    {
        Main.ShowPopupClaimItemNEW([.. text.Split(',', StringSplitOptions.TrimEntries).Select(Read)], CurrencySource.Other);
        return null;
    }

    LevelBonusItemModel Read(string text)
    {
        var words = Words(text).ToList();
        int rank = 1;
        // Cutting out both words lets the rank stand anywhere after the kind: "ItemWeapon 7 2 rank
        // 3" leaves three words, with value 7 and count 2.
        if (words.IndexOf("rank") is > 0 and var at && at + 1 < words.Count)
        {
            rank = (int)Number(words[at + 1]);
            words.RemoveRange(at, 2);
        }
        // Enum.TryParse minds upper and lower case here, so "gem" is refused where "Gem" passes.
        if (words.Count is not (2 or 3) || !Enum.TryParse<BonusItems.BonusItemType>(words[0], out var kind))
            throw new FormatException($"\"{text}\" is no reward: write reward {Help}");
        var entry = new LevelBonusItemModel
        {
            bonusItemTypes = kind,
            bonusValue = Number(words[1]),
            numbBonus = words.Count > 2 ? Number(words[2]) : 1,
            itemRank = rank
        };
        // The converted reward serves only to find a fault; the popup gets the entry itself.
        return Reward.Of(entry).Fault() is { } fault ? throw new FormatException(fault) : entry;
    }

    static long Number(string word) =>
        long.TryParse(word, CultureInfo.InvariantCulture, out long number) ? number : throw new FormatException($"\"{word}\" is no number");
}
