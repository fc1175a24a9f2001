namespace Grimhold;

/// <summary>What the next level of a hero or ally takes, and how it is written. It costs the same wherever it is bought.</summary>
static class HeroLevel
{
    const float Growth = 1.07f;

    static GameDataManager Game => GameDataManager.GetInstance();

    public static bool IsTop(CharacterModel hero) => hero.level >= hero.CurrentEvolution.maxLevel;

    /// <summary>In coins, less what research saves.</summary>
    public static double Price(CharacterModel hero, int level) =>
        Math.Floor(ReSearchSkillManager.GetInstance().GetCoinsLevelUpHero(Math.Pow(Growth, level - 1) * hero.CurrentEvolution.goldLvUp));

    /// <summary>The player has to have them; they are not spent.</summary>
    public static long GemsToHold(CharacterModel hero) =>
        hero.CurrentEvolution.gemLvUp is > 0 and var gems ? hero.level / 10 * 5 + (long)gems * hero.level : 0;

    /// <summary>Writes the new level, and the balance that paid for it.</summary>
    public static void Save(CharacterModel hero, int levels, bool isEndless = false)
    {
        var save = PlayerManager.GetInstance();
        DailyQuestManager.GetInstance().CheckQuest(DailyQuestType.UpgradeHero, levels);
        save.SaveCurrentUpgradeQuest((int)(hero.isSupport ? QuestModel.UpgradeQuestTarget.Allies : QuestModel.UpgradeQuestTarget.Heroes), 1);
        save.SavePlayerData();
        if (hero.isSupport)
        {
            var ally = Game.playerData.listAllyHeroesDB[hero.index];
            ally.level = hero.level;
            save.SaveAllyHeroes(ally);
        }
        else if (save.GetMainHeroWithID(hero.charID) is { } row)
        {
            if (isEndless) row.enlessLevel = hero.level;
            else row.level = hero.level;
            save.SaveMainHeroes(row);
        }
    }
}
