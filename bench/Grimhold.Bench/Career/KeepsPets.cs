namespace Grimhold.Bench;

/// <summary>
/// The habit of giving each hero on the wall a pet. Spare ones make certain ranks, and gems that are left over buy levels.
/// </summary>
sealed class KeepsPets : Habit
{
    const int GemsKept = 400;

    static List<PetModel> Owned => PetManager.GetInstance().listPet;

    public override void Follow()
    {
        if (!IsOpen("Pets")) return;
        var squad = Squad.Heroes;
        var best = Owned.OrderByDescending(pet => pet.petDBModel.evolutionLevel).ThenByDescending(pet => pet.petDBModel.level).ToList();
        foreach (var (hero, pet) in squad.Zip(best)) PetCare.Give(pet, hero);
        foreach (var pet in squad.Select(hero => PetManager.GetInstance().WornBy(hero.charID)).OfType<PetModel>().ToList())
        {
            Fuse(pet);
            while (!PetCare.IsTop(pet) && Player.diamond >= GemsKept + PetCare.GemsOf(pet).Amount && PetCare.TryRaise(pet)) { }
        }
    }

    /// <summary>Gives a pet all ranks that spare ones make certain.</summary>
    public static void Fuse(PetModel pet)
    {
        while (!PetFusion.IsComplete(pet))
        {
            var fusion = new PetFusion(pet);
            foreach (var spare in Owned.Where(other => other.petDBModel.evolutionLevel <= pet.petDBModel.evolutionLevel)
                .OrderByDescending(other => other.petDBModel.evolutionLevel).ToList())
                fusion.Toggle(spare);
            if (fusion.Chance < 100 || fusion.Try() != true) return;
        }
    }
}
