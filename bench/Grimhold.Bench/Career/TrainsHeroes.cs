namespace Grimhold.Bench;

/// <summary>
/// The habit of putting all coins into levels, and the VIP tokens that no weapon needs: always into the one that adds most for its price. A
/// level of a skill is bought when it costs no more than one of the hero.
/// </summary>
sealed class TrainsHeroes : Habit
{
    public override void Follow()
    {
        foreach (var hero in Squad.Heroes) Study(hero);
        while (Squad.Heroes.Where(HeroLevel.CanRaise)
            .MaxBy(hero => Squad.GainOfLevel(hero) / HeroLevel.PriceOf(hero, hero.level).Amount) is { } best
            && HeroLevel.TryRaise(best)) { }
        while (Player.goldenStar > 0 && Squad.Heroes.Where(hero => !HeroLevel.IsTop(hero)).MaxBy(Squad.GainOfLevel) is { } dear
            && HeroLevel.TryRaise(dear, new(Currency.VipTokens, 1))) { }
    }

    public static void Study(CharacterModel hero)
    {
        foreach (var skill in hero.skillList)
            while (skill.level < skill.maxLevel && SkillDetailUI.CanBeRaised(skill, hero)
                && SkillDetailUI.PriceOf(skill) is var (coins, gems)
                && coins.Amount <= HeroLevel.PriceOf(hero, hero.level).Amount && Wallet.CanPay(coins, gems)
                && SkillDetailUI.TryRaise(skill, hero)) { }
    }
}
