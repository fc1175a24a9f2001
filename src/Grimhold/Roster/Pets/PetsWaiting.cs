namespace Grimhold;

/// <summary>The badge of a pet who is free while somebody on the wall has none: it was promised to fight.</summary>
sealed class PetsWaiting() : Waiting("Pets", "TabHeroes")
{
    public override int Count => PetManager.GetInstance() is { Free: not null } pets
        && CastleManager.GetInstance().Squad.Any(hero => pets.WornBy(hero.charID) is null) ? 1 : 0;
}
