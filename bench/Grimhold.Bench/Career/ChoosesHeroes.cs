namespace Grimhold.Bench;

/// <summary>
/// The habit of choosing who stands on the wall, and who gets the next star. A better hero is trained on the bench, and joins when he has
/// nearly caught up.
/// </summary>
sealed class ChoosesHeroes : Habit
{
    const double MuchBetter = 1.08;
    const int Behind = 5;

    static readonly string[] places = ["SquadSlot1", "SquadSlot2", "SquadSlot3", "SquadSlot4"];

    public override void Follow()
    {
        Evolve();
        while (Fill() || Replace()) { }
    }

    static List<CharacterModel> Bench => [.. Profile.listMainCharacter.listCharacters.Except(Squad.Heroes).OrderByDescending(Squad.Talent)];

    /// <summary>Puts the best of the others on a free place; false if there is none.</summary>
    public static bool Fill()
    {
        int[] squad = Squad.Row.Squad();
        int free = Array.FindIndex(squad, hero => hero == 0);
        if (free < 0 || !IsOpen(places[free]) || Bench is not [var best, ..]) return false;
        squad[free] = best.charID;
        Place(squad);
        return true;
    }

    static bool Replace()
    {
        var weakest = Squad.Heroes.MinBy(Squad.Talent)!;
        if (Bench is not [var best, ..] || Squad.Talent(best) < Squad.Talent(weakest) * MuchBetter) return false;
        int goal = Math.Min(best.CurrentEvolution.maxLevel, weakest.level - Behind);
        while (best.level < goal && HeroLevel.CanRaise(best)) HeroLevel.TryRaise(best);
        if (best.level < goal) return false;
        Swap(weakest, best);
        return true;
    }

    /// <summary>Trains somebody from the bench up to a level, with the stars that the cards pay.</summary>
    public static void Train(int joins, int level)
    {
        if (Bench.Find(hero => hero.charID == joins) is not { } best) return;
        while (best.level < level && (HeroLevel.IsTop(best) ? Evolve(best) : HeroLevel.CanRaise(best) && HeroLevel.TryRaise(best))) { }
    }

    /// <summary>Gives somebody from the bench another's place.</summary>
    public static void Swap(int leaves, int joins)
    {
        if (Squad.Heroes.Find(hero => hero.charID == leaves) is { } weakest && Bench.Find(hero => hero.charID == joins) is { } best)
            Swap(weakest, best);
    }

    static void Swap(CharacterModel weakest, CharacterModel best)
    {
        Place([.. Squad.Row.Squad().Select(hero => hero == weakest.charID ? best.charID : hero)]);
        if (Equipment.WornBy(weakest, ItemType.Weapon) is { } weapon) Equipment.Wear(best, weapon);
    }

    /// <summary>Buys the next star, if there is one and the cards are enough.</summary>
    public static bool Evolve(CharacterModel hero)
    {
        if (hero.evolutionLevel >= hero.evolutionList.Count || hero.GetNumbCardEvo() > 0) return false;
        ZombieEvolutionHeroUI.Evolve(hero);
        return true;
    }

    static void Place(int[] squad)
    {
        var row = Squad.Row;
        row.mainHero1 = squad[0];
        row.mainHero2 = squad[1];
        row.mainHero3 = squad[2];
        row.mainHero4 = squad[3];
        CastleManager.GetInstance().UpdateCastle(row);
    }

    static void Evolve()
    {
        while (NextStar() is { } next && Cards(next) <= ZombieSaveGameManager.instance.GetHeroCard(0)) ZombieEvolutionHeroUI.Evolve(next);
    }

    /// <summary>The hero for the next star. All share their cards, so it is the one who gives the most talent for each of them.</summary>
    static CharacterModel? NextStar()
    {
        double weakest = Squad.Heroes.Min(Squad.Talent);
        return Profile.listMainCharacter.listCharacters
            .Where(hero => hero.evolutionLevel < hero.evolutionList.Count
                && (Squad.Heroes.Contains(hero) || Squad.Talent(hero) > weakest * MuchBetter))
            .MinBy(hero => Cards(hero) / Squad.Talent(hero));
    }

    static int Cards(CharacterModel hero) => hero.evolutionList[hero.evolutionLevel].numbCardEvolution;

    /// <summary>What a card adds to the squad's power, in parts of it.</summary>
    public static double GainOfACard() => NextStar() is not { } next ? 0
        : (next.evolutionList[next.evolutionLevel].damage / next.CurrentEvolution.damage - 1) / Squad.Heroes.Count / Cards(next);
}
