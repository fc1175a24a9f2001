/*
 * Draws the extra gift that a first win may bring. Grant calls CheckMysteryGift after GrantMoney,
 * which sets coinBonus, the base of the coin gift, and assigns gems and scraps, to which Give
 * adds. One roll decides whether a gift comes, a second picks the method for its kind, and that
 * method chooses the contents and hands them to Give. The count of misses is kept outside this
 * class, in LevelMysteryGiftAssetData.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// The mystery gift of first wins. Every fifth stage may have one, in nightmares every stage; each miss makes the next one likelier.
/// </summary>
public sealed partial class StageWin
{
    const float Chance = 0.2f;

    void CheckMysteryGift()
    {
        int number = StageResult.Number(currentLevel), misses = LevelMysteryGiftAssetData.GetMysteryGiftCount();
        bool isFifth = number % 5 == 0, isNightmare = campaignMode == CampaignPlayMode.Nightmare;
        float chance = Chance * (1 + misses);
        // With 2 misses the chance is 0.2 * 3 = 0.6; a fifth stage in nightmare adds it twice, and
        // 1.2 is capped at 1.
        if (Rand.Value >= Math.Min(1, (isFifth ? chance : 0) + (isNightmare ? chance : 0)))
        {
            // A miss on other stages leaves the count alone, though a nightmare there uses it and
            // a hit there clears it.
            if (isFifth) LevelMysteryGiftAssetData.SetMysteryGiftCount(misses + 1);
            return;
        }
        LevelMysteryGiftAssetData.SetMysteryGiftCount(0);
        float kind = Rand.Value;
        // && binds before ||, so up to stage 14 outside nightmares resources are the sole kind.
        if (kind < 0.2f || number <= 14 && !isNightmare) GetResourceGift(number);
        else if (kind < 0.4f) GetHeroCard(number);
        else if (kind < 0.6f) GetItemTreasuare(number);
        else if (kind < 0.8f) GetItemWeapon(number);
        else GetInGameSkill();
    }

    void GetResourceGift(int number)
    {
        float kind = Rand.Value;
        // Upper bounds for one roll, tested in turn: from stage 30 on, 0.6 gives scrap and 0.9
        // research points.
        var (coins, gems, scrap) = number < 30 ? (0.3f, 0.6f, 2f) : (0.2f, 0.5f, 0.8f); // 2: all that is left
        if (kind < coins) Give(new(Coins, 0, (long)Math.Max(1, coinBonus * 1.5)));
        else if (kind < gems) Give(new(Gem, 0, 20));
        else if (kind < scrap) Give(new(Scrap, 0, (long)(StagePlace.At(number).DayScrap * 1.2)));
        else Give(new(ResearchPoint, 0, Math.Max(number * 100, BattlePay.PrizeOf(ResearchPoint))));
    }

    void GetHeroCard(int number)
    {
        if (number < 31) Give(new(Treasure, 5, 1));
        else if (Rand.Value <= 0.5f)
        {
            var (lastHero, amount) = number switch { < 60 => (5, 1), < 120 => (6, 2), < 180 => (7, 2), < 240 => (8, 3), _ => (8, 4) };
            Give(new(MainHero, Rand.Range(1, lastHero + 1), amount));
        }
        else Give(new(Treasure, number >= 120 && Rand.Range(1, 10) % 2 == 0 ? 5 : 4, 1));
    }

    void GetItemTreasuare(int number) => Give(number switch
    {
        < 16 => new(Treasure, 1, 1),
        < 30 => new(Treasure, 2, 1),
        < 150 => new(Treasure, 3, 1),
        _ => new(Treasure, 3, 2)
    });

    void GetItemWeapon(int number)
    {
        // The first arm that fits wins: stage 100 passes 90 and draws from 4 to 14.
        var (first, last) = number switch
        {
            < 31 => (1, 8),
            <= 60 => (4, 8),
            <= 90 => (4, 12),
            <= 120 => (4, 14),
            <= 150 => (4, 17),
            <= 240 => (4, 19),
            _ => (4, 21)
        };
        Give(new(ItemWeapon, Rand.Range(first, last + 1), 1, number > 150 ? Rand.Range(1, 3) : 1));
    }

    void GetInGameSkill()
    {
        // Each round draws anew, so the same skill can come twice.
        for (int i = Rand.Value > 0.5f ? 2 : 1; i > 0; i--) Give(new(InGameSkill, Rand.Range(2, 5), 1));
    }
}
