namespace Grimhold;

/// <summary>Every pet that the game defines, and those that the player owns.</summary>
public sealed class PetManager : Store<PetManager>
{
    /// <summary>The highest counter id that a pet had who is gone.</summary>
    static readonly Stored<int> lastRemoved = Stored.EarlyInt("pet.lastRemoved");

    /// <summary>Raised when a pet has come, gone, grown or changed hands.</summary>
    public Signal Changed { get; } = new();

    public ListCharacter listDataPet = new();
    public List<PetModel> listPet = [];

    static Dictionary<int, MainHeroesDBModel> Heroes => Profile.listMainHeroesDB;

    protected override void Load()
    {
        listDataPet = Definitions.Get<ListCharacter>("petData");
        listPet = [.. Db.Table<PetDBModel>().Select(Owned)];
        MendLinks();
    }

    /// <summary>
    /// Mends the links between heroes and pets, which stand in the rows of both. Where they disagree the hero's holds, for he has fought by
    /// it; of two heroes who name the same pet the one keeps it whom the pet names, too.
    /// </summary>
    void MendLinks()
    {
        foreach (var pet in listPet)
        {
            var row = pet.petDBModel;
            var wearers = Heroes.Values.Where(hero => hero.petID == row.counterID).Select(hero => hero.charID).ToList();
            if (wearers.Contains(row.heroOwnerID) || wearers.Count == 0 && row.heroOwnerID < 1) continue;
            row.heroOwnerID = wearers.FirstOrDefault();
            SavePetData(pet);
        }
        TakeFromHeroes(hero => GetPetModelWithCounterID(hero.petID)?.petDBModel.heroOwnerID != hero.charID);
    }

    static void TakeFromHeroes(Func<MainHeroesDBModel, bool> which)
    {
        foreach (var hero in Heroes.Values.Where(hero => hero.petID > 0 && which(hero)))
        {
            hero.petID = 0;
            Save.SaveMainHeroes(hero);
        }
    }

    PetModel Owned(PetDBModel row)
    {
        var character = new CharacterModel();
        if (GetPetDatawithID(row.petID) is { } definition) character.CopyDataFromOtherChar(definition);
        character.Join(row);
        return new() { petDBModel = row, characterModel = character };
    }

    public CharacterModel? GetPetDatawithID(int petID) => listDataPet.Get(petID);
    public PetModel? GetPetModelWithCounterID(int counterID) => listPet.Find(p => p.petDBModel.counterID == counterID);

    /// <summary>A pet who goes with nobody, and could.</summary>
    public PetModel? Free => listPet.Find(pet => pet.petDBModel.heroOwnerID < 1 && GetPetDatawithID(pet.petDBModel.petID) is not null);

    /// <summary>
    /// The pet that goes with a hero. None, too, for a pet that the game does not define: it can neither be shown nor fight.
    /// </summary>
    public PetModel? WornBy(int charID) =>
        GetPetModelWithCounterID(Heroes.GetValueOrDefault(charID)?.petID ?? 0) is { } pet
            && GetPetDatawithID(pet.petDBModel.petID) is not null ? pet : null;

    /// <summary>A new counter id for a pet. None is given twice: whatever still names a pet that is gone must not find another.</summary>
    public int GetPetCounter() => listPet.Select(p => p.petDBModel.counterID).Append(lastRemoved.Value).Max() + 1;

    public PetModel AddNewPet(int petID, int level, int evolution)
    {
        var pet = Owned(new()
        {
            counterID = GetPetCounter(),
            petID = petID,
            level = level,
            evolutionLevel = evolution,
            skill1Level = 1,
            skill2Level = 1,
            skill3Level = 1
        });
        Db.Insert(pet.petDBModel);
        listPet.Add(pet);
        Changed.RaiseLater();
        return pet;
    }

    public void SavePetData(PetModel pet)
    {
        Db.Save(pet.petDBModel);
        Changed.RaiseLater();
    }

    /// <summary>Takes a pet from the player; its hero is without one then. False if the pet was not in the save.</summary>
    public bool RemovePet(PetModel pet)
    {
        int counterID = pet.petDBModel.counterID;
        if (Db.Find<PetDBModel>(counterID) is null) return false;
        lastRemoved.Value = Math.Max(counterID, lastRemoved.Value);
        TakeFromHeroes(hero => hero.petID == counterID);
        Db.Delete(pet.petDBModel);
        listPet.Remove(pet);
        Changed.RaiseLater();
        return true;
    }
}
