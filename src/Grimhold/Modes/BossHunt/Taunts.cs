namespace Grimhold;

/// <summary>The lines that a boss and the heroes say to each other. A list is named for how strong the speaker feels.</summary>
static class Taunts
{
    const int LossesThatDaunt = 2;

    [Names("term")]
    static readonly string[] bossChatStrong =
        ["boss_taunt_strong_1", "boss_taunt_strong_2", "boss_taunt_strong_3", "boss_taunt_strong_4", "boss_taunt_strong_5"],
        bossChatNormal = ["boss_taunt_normal_1", "boss_taunt_normal_2", "boss_taunt_normal_3", "boss_taunt_normal_4",
            "boss_taunt_normal_5"],
        bossChatWeak = ["boss_taunt_weak_1", "boss_taunt_weak_2", "boss_taunt_weak_3"],
        heroChatStrong = ["hero_taunt_strong_1", "hero_taunt_strong_2"],
        heroChatNormal = ["hero_taunt_normal_1", "hero_taunt_normal_2", "hero_taunt_normal_3"],
        heroChatWeak = ["hero_taunt_weak_1", "hero_taunt_weak_2", "hero_taunt_weak_3"];

    public static string OfWinner() => Rand.Of(bossChatStrong);
    public static string InBattle() => Rand.Of(bossChatNormal);

    public static string OfBoss(BossHunterModel boss) =>
        Rand.Of(Lead(boss) switch { > 0 => bossChatStrong, 0 => bossChatNormal, _ => bossChatWeak });

    public static string OfHeroes(BossHunterModel boss)
    {
        bool isDaunted = Lead(boss) > 0 || BossHunterManager.GetInstance().RecordOf(boss).lose >= LossesThatDaunt;
        if (isDaunted) return Rand.Of(heroChatWeak);
        return Rand.Of(Lead(boss) == 0 ? heroChatNormal : heroChatStrong);
    }

    /// <summary>How far the boss is ahead of the player: above 0 he is out of reach, at 0 the next to be beaten, below 0 beaten.</summary>
    static int Lead(BossHunterModel boss) =>
        boss.unlock ? boss.curLevel - BossHunterManager.GetInstance().GetBossDetailWithID(boss.bossID).star : 1;
}
