using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Bench;

/// <summary>
/// What VIP tokens are worth to who buys them for gems. One buys the next level of a perk, a weapon or a hero, whatever that costs, so he
/// takes the best. Tokens that were a gift go into weapons and heroes, as with most people.
/// </summary>
static class Tokens
{
    readonly record struct Level(double Gain, Func<bool> Buy);

    /// <summary>What a token more would add to the squad's power, in parts of it.</summary>
    public static double Gain => Levels().Select(level => level.Gain).DefaultIfEmpty().Max();

    /// <summary>How much more a gem in tokens strengthens the squad than one in hero cards; 0 once nobody needs cards.</summary>
    public static double WorthToCards
    {
        get
        {
            double cards = ByGem(MainHero, ChoosesHeroes.GainOfACard());
            return cards > 0 ? ByGem(HolyBalm, Gain) / cards : 0;
        }
    }

    static double ByGem(BonusItems.BonusItemType kind, double gain) =>
        Definitions.Get<ListSpecialOfferModel>().listSpecialModel.ConvertAll(offer => SpecialOffer.Of(offer.items))
            .Where(offer => offer.Reward.Kind == kind).Max(offer => offer.Reward.Amount * gain / offer.Price.Amount);

    /// <summary>Spends all tokens, each where it adds most.</summary>
    public static void Spend()
    {
        while (Player.goldenStar > 0 && Levels().MaxBy(level => level.Gain).Buy?.Invoke() == true) { }
    }

    static IEnumerable<Level> Levels()
    {
        var token = new Price(Currency.VipTokens, 1);
        var squad = Squad.Heroes;
        double power = Squad.Power;
        foreach (var hero in squad.Where(hero => !HeroLevel.IsTop(hero)))
            yield return new(Squad.GainOfLevel(hero), () => HeroLevel.TryRaise(hero, token));
        foreach (var hero in squad)
            if (Equipment.WornBy(hero, ItemType.Weapon) is { } weapon && !ItemUpgrade.IsTop(weapon))
                yield return new(Squad.GainOfLevel(hero, weapon) / power, () => ItemUpgrade.TryRaise(weapon, token));
        foreach (var perk in Perks.Owned.Where(perk => !Perks.IsTop(perk)).ToList())
        {
            perk.curLevel++;
            double gain = Squad.Power / power - 1;
            perk.curLevel--;
            yield return new(gain, () => Perks.GetInstance().RaiseForToken(perk));
        }
    }
}
