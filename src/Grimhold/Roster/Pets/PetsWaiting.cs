namespace Grimhold;

/// <summary>The badge of a pet who is free while somebody on the wall has none: it was promised to fight.</summary>
sealed class PetsWaiting() : Waiting("Pets", "TabHeroes")
{
    public override int Count => CastleManager.GetInstance().Squad.Any(CanTakeOne) ? 1 : 0;

    /// <summary>Tells whether a free pet waits for this hero.</summary>
    public static bool IsFor(CharacterModel hero) => !FeatureLockData.Of("Pets").IsLocked && CanTakeOne(hero)
        && CastleManager.GetInstance().Squad.Contains(hero);

    static bool CanTakeOne(CharacterModel hero) =>
        PetManager.GetInstance() is { Free: not null } pets && pets.WornBy(hero.charID) is null;
}
