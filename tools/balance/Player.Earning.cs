/*
 * Turns the outcome of a battle into coins, scrap, gems, keys, items and heroes. Earn is the
 * entry: every battle brings coins, a win adds scrap, stars and random drops, and the first win of
 * a level goes on to FirstWin for gifts, star ladders and quests. After every BattlesPerDay
 * battles Day adds the daily income. Rewards named by a string go through Grant, while coins and
 * scrap end in Gain, which also keeps the income totals.
 */
using Grimhold.Content;

namespace Grimhold.Tools;

/// <summary>What battles and days bring him.</summary>
public partial class Player
{
    /// <summary>
    /// Health is a fraction of the whole: 0.9 itself earns three stars, 0.75 two, and 0.6 itself
    /// only one.
    /// </summary>
    public static int StarsOf(float health) => health >= 0.9f ? 3 : health > 0.6f ? 2 : 1;
    public void Earn(StageLayout level, Outcome o)
    {
        int n = level.Index;
        Battles++;
        double coins = o.Coins * (1 + Perk("Gold") / 100);
        Gain(coins, 0);
        if (o.Won)
        {
            // Grows 6% per level from 200. A tenth of it is the scrap for a win, but at least 50:
            // level 1 has 200 / 10 = 20 and so pays 50.
            double first = Math.Floor(Math.Pow(1.06, n - 1) * 200);
            int stars = StarsOf(o.Health);
            Gain(0, Math.Floor(Math.Max(first / 10, 50)));
            // Has to be read before Stars[n] is overwritten below; zero stars means the level was
            // never won.
            bool firstWin = Stars[n] == 0;
            if (stars > Stars[n])
            {
                // One, two or three stars bring 1, 3 or 5 gems, in full at each improvement: one
                // star and later three give 1 + 5.
                Gems += stars * 2 - 1;
                if (stars == 3)
                    Gain(0, first);
                Stars[n] = stars;
            }
            if (firstWin)
                FirstWin(level, coins);
            // Rates are percentages, rolled separately for each drop. The + 1 is there because
            // Random.Next excludes its upper bound.
            foreach (var d in level.listBonusMaterial)
                if (random.NextDouble() * 100 < d.materialRate)
                    materials[d.materialId] = materials.GetValueOrDefault(d.materialId) + random.Next(d.minNumbMaterial, d.maxNumbMaterial + 1);
            foreach (var d in level.listBonusRecipe)
                if (random.NextDouble() * 100 < d.recipeRate)
                    recipes.Add(d.recipeID);
        }
        if (Battles % BattlesPerDay == 0)
            Day();
    }

    void Gain(double coins, double scrap)
    {
        Coins += coins;
        EarnedCoins += coins;
        Scrap += scrap;
        EarnedScrap += scrap;
    }

    void FirstWin(StageLayout level, double coins)
    {
        int n = level.Index;
        // Assigned without a comparison, so first wins have to come in rising level order for
        // Cleared to be the highest level won.
        Cleared = n;
        if (level.treasureKey > 0)
            keys[level.treasureKey]++;
        if (level.itemID > 0)
            Item(level.itemID);
        Join(level.heroID);
        if (n == 4)
            Arms.Add(new Arm { Def = data.Weapons[5] });
        if (n == 10)
            Join(Heroes[0].Def.charID == 1 ? 2 : 1);
        if (n is 30 or 35)
            Research += 500;
        // The mystery gift.
        if (n % 5 == 0)
        {
            // The chance starts at 20% and grows by 20 points per miss, so after four misses the
            // gift is certain.
            if (random.NextDouble() >= 0.2 + 0.2 * misses)
            {
                misses++;
                return;
            }
            misses = 0;
            // Up to level 14 kind is 0, which leaves only the coins, gems and scrap below. Later
            // it selects the sort of gift in steps of 0.2.
            double kind = n <= 14 ? 0 : random.NextDouble(), v = random.NextDouble();
            if (kind < 0.2)
                if (n < 30)
                {
                    if (v < 0.3)
                        Gain(Math.Floor(coins * 1.5), 0);
                    else if (v < 0.6)
                        Gems += 20;
                    else
                        Gain(0, Math.Floor(Math.Pow(1.06, n - 1) * 240));
                }
                else
                {
                    if (v < 0.2)
                        Gain(Math.Floor(coins * 1.5), 0);
                    else if (v < 0.5)
                        Gems += 20;
                    else if (v < 0.8)
                        Gain(0, Math.Floor(Math.Pow(1.06, n - 1) * 240));
                    else
                        Research += n * 100;
                }
            else if (kind < 0.4)
            {
                // && binds before ||, so key 5 comes below level 31, or from level 120 on when v
                // exceeds 0.75. At level 130, v = 0.6 gives key 4 and v = 0.4 gives two cards.
                if (n < 31 || v > 0.5)
                    keys[n < 31 || n >= 120 && v > 0.75 ? 5 : 4]++;
                else
                    Cards += n < 60 ? 1 : n < 180 ? 2 : n < 240 ? 3 : 4;
            }
            else if (kind < 0.6)
                keys[n < 16 ? 1 : n < 30 ? 2 : 3] += n >= 150 ? 2 : 1;
            else if (kind < 0.8)
                Arms.Add(new Arm
                {
                    Def = data.Weapons[random.Next(n < 31 ? 1 : 4, n < 61 ? 9 : n < 91 ? 13 : n < 121 ? 15 : n < 151 ? 18 : n < 241 ? 20
                    : 22)]
                });
        }
        int total = Stars.Sum();
        // The cursor moves as each rung is paid, so one win can pay several rungs and none is paid
        // twice. This ladder stays shut until level 35 is passed or two days of battles are over.
        while ((n > 35 || Battles > 2 * BattlesPerDay) && StarBonus < data.StarBonus.Count && total >= data.StarBonus[StarBonus].star)
            Grant(data.StarBonus[StarBonus++].listbonusItem);
        while (starSteps < data.StarLadder.Count && total >= data.StarLadder[starSteps].star)
            Grant(data.StarLadder[starSteps++].listbonusItem);
        // The pattern with var s only names the step, after the bounds test has made the index
        // valid. Steps are paid in order, and the loop tests again because a reward may complete
        // the next one.
        for (int q = 0; q < data.Story.Count; q++)
            while (questStep[q] < data.Story[q].listQuestType.Count && data.Story[q].listQuestType[questStep[q]] is var s && Done(s))
            {
                foreach (var r in s.RewardItems)
                    Grant(r.items.bonusItemTypes, r.items.itemID, r.numb);
                questStep[q]++;
            }
    }

    /// <summary>
    /// An unknown questType is never done, which also holds back the later steps of that quest.
    /// Evolution and Castle count from 1, so subtracting 1 leaves the upgrades made.
    /// </summary>
    bool Done(QuestStep s) => s.questType switch
    {
        "CompleteStage" => Cleared + 1 >= s.TargetID,
        "Gather" => (s.TargetID switch { 0 => Heroes.Count, 1 => Friends.Count, _ => Stars.Sum() }) >= s.RequestValue1,
        "Upgrade" => (s.TargetID switch { 0 => heroLevels, 2 => armLevels, _ => Castle - 1 }) >= s.RequestValue1,
        "Evovle" => Heroes.Sum(h => h.Evolution - 1) >= s.RequestValue1,
        "Developement" => Heroes.Count(h => h.Evolution >= s.RequestValue2) >= s.RequestValue1,
        "Chest" => goldCases >= s.RequestValue1,
        "LuckySpin" => Battles / BattlesPerDay * 2 >= s.RequestValue1,
        _ => false,
    };
    void Grant(List<Prize> list)
    {
        // For currencies bonusValue is an amount; for other kinds it is an id and numbBonus the
        // count. Max treats a count of zero as one, so 500 coins with numbBonus 0 pay 500.
        foreach (var p in list)
            Grant(p.bonusItemTypes, (int)p.bonusValue,
        p.bonusItemTypes is "Coins" or "Gem" or "Scrap" or "ResearchPoint" or "HolyBalm" ? p.bonusValue * Math.Max(1, p.numbBonus) : Math.Max(1, p.numbBonus));
    }

    void Grant(string kind, int id, long count)
    {
        switch (kind)
        {
            case "Coins":
                Gain(count, 0);
                return;
            case "Scrap":
                Gain(0, count);
                return;
            case "Gem":
                Gems += (int)count;
                return;
            case "ResearchPoint":
                Research += count;
                return;
            case "HolyBalm":
                tokens += (int)count;
                return;
            case "Treasure":
                keys[id] += (int)count;
                return;
            case "Recipe":
                recipes.Add(id);
                return;
            case "Material":
                materials[id] = materials.GetValueOrDefault(id) + (int)count;
                return;
            case "MainHero":
                // A hero already owned turns into cards; a new one joins only once level 10 is
                // cleared, and earlier the reward gives nothing.
                if (Heroes.Any(h => h.Def.charID == id))
                    Cards += (int)count;
                else if (Cleared >= 10)
                    Join(id);
                return;
        }
        // Kinds not settled by the switch are added one at a time; an unknown kind passes through
        // without effect.
        for (int i = 0; i < count; i++)
            if (kind == "AllyHero")
                Friends.Add(new Friend { Def = data.Allies[id] });
            else if (kind == "Pet")
                Pets.Add(new Pet { Def = data.Pets[id] });
            else if (kind.StartsWith("Item"))
                Item(id);
    }

    void Day()
    {
        keys[11] += 3;   // three of the five daily chests
        if (Cleared >= 20)
            Gems += 20;   // boss hunt, daily events, endless prizes
        // Rows are taken by position, not by their day field, and after the last one the calendar
        // pays nothing.
        if (loginDay < data.Calendar.Count)
            foreach (var g in data.Calendar[loginDay++].listBonusItem)
                Grant(g.bonusItemTypes, g.itemID, g.numbItems);
        foreach (var c in data.Cities)
            if (Cleared >= c.id * 30)
            {
                // Four hours of tax per day, lengthened by the perk: 25% turns 240 minutes into
                // 300. City 2 starts to pay at level 60.
                double minutes = 240 * (100 + Perk("CityTax")) / 100;
                Gain(minutes * c.bonusCoinsPerMinutes, minutes * c.bonusScrapPerMinutes);
                Research += minutes * c.bonusResearchPoinPerMinutes;
            }
    }
}
