using static Grimhold.QuestModel;

namespace Grimhold;

/// <summary>
/// The one way by which a feature counts for daily quests, story quests and daily events: one call, in the frame in which the
/// deed is paid for and done. What is asked of the player's possessions (heroes, allies, stars) needs none.
/// </summary>
public static class Deeds
{
    static GameStatsDBModel Statistics => Save._gameStatsDBModel ??= Save.GetGameStatsDBModel();

    // ---------------------------------------------------------------- at home

    /// <summary>Counts the upgrade of a hero. Levels that are bought at once are one upgrade for the story.</summary>
    [Counts(QuestType.Upgrade, UpgradeQuestTarget.Heroes), Counts(QuestType.Upgrade, UpgradeQuestTarget.Allies)]
    public static void Levelled(CharacterModel hero, int levels = 1)
    {
        Hook.ForEach<HeroLevels>(count => count.Bought(levels));
        Upgraded(hero.isSupport ? UpgradeQuestTarget.Allies : UpgradeQuestTarget.Heroes);
    }

    [Counts(QuestType.Evovle)]
    public static void Evolved(CharacterModel hero) =>
        Save.SaveCurrentEvovleQuest((int)(hero.isSupport ? DevEvolveQuestTarget.Allies : DevEvolveQuestTarget.Heroes), 1);

    [Counts(QuestType.Upgrade, UpgradeQuestTarget.Items), Counts(DailyQuestType.UpgradeItem)]
    public static void ItemUpgraded() => Upgraded(UpgradeQuestTarget.Items);

    [Counts(QuestType.Upgrade, UpgradeQuestTarget.Skill)]
    public static void SkillUpgraded() => Upgraded(UpgradeQuestTarget.Skill);

    [Counts(QuestType.Upgrade, UpgradeQuestTarget.Castle)]
    public static void WallUpgraded() => Upgraded(UpgradeQuestTarget.Castle);

    static void Upgraded(UpgradeQuestTarget what) => Save.SaveCurrentUpgradeQuest((int)what, 1);

    /// <summary>Counts opened chests. Quests ask for a kind of chest, whether it was a case or a loot box.</summary>
    [Counts(QuestType.Chest)]
    public static void ChestsOpened(TreaSureModel box, int count = 1) => Save.SaveCurrentChestQuest((int)box.treasureType, count);

    [Counts(QuestType.LuckySpin, 0)]
    public static void WheelSpun() => Save.SaveCurrentLuckySpinQuest(0, 1);

    /// <summary>Counts something bought at the black market, for coins or gems.</summary>
    [Counts(QuestType.Shop)]
    public static void Bought(Price price) => Traded(price, ShopQuestAction.Buy);

    /// <summary>Counts something that was sold for coins.</summary>
    [Counts(QuestType.Shop)]
    public static void Sold(Price price) => Traded(price, ShopQuestAction.Sell);

    static void Traded(Price price, ShopQuestAction action) =>
        Save.SaveCurrentShopQuest((int)(price.Currency == Currency.Gems ? ShopQuestTarget.Gem : ShopQuestTarget.Coin), (int)action,
            (int)Math.Min(price.Amount, int.MaxValue));

    // ---------------------------------------------------------------- in battle

    /// <summary>
    /// Counts a fallen enemy, in any mode. Only memory is touched: the battle saves the statistics with each wave and at its end.
    /// </summary>
    [Counts(QuestType.Kill), Counts(DailyQuestType.KillBoss)]
    public static void Killed(int enemyID, bool isBoss)
    {
        if (Save._gameStatsDBModel is not { } statistics) return;
        Save.NoteKill(enemyID);
        statistics.enemyKill++;
        statistics.todayenemyKill++;
        if (!isBoss) return;
        statistics.bossKill++;
        statistics.todayBossKill++;
    }

    /// <param name="stage">Its progress index.</param>
    [Counts(QuestType.CompleteStage), Counts(EventTypeModel.DailyEventType.HardLevelPass)]
    public static void StageWon(int stage, bool isNightmare)
    {
        Save.SaveCompleteStage(stage);
        Statistics.todayLevelPass++;
        if (isNightmare) Statistics.todayLevelHardPass++;
        Save.SaveGameStats();
    }

    [Counts(DailyQuestType.IdleKM)]
    public static void KilometreWalked()
    {
        Statistics.todayIdleKm++;
        Statistics.totalIdleKm++;
        Save.SaveGameStats();
    }
}
