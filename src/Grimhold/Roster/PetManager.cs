namespace Grimhold;

/// Every pet that the game defines, and those that the player owns.
public sealed class PetManager : Store<PetManager>
{
    public ListCharacter listDataPet = new();
    public List<PetModel> listPet = [];

    static SaveConnection Save => PlayerManager.GetInstance().ds._connection;

    protected override void Load()
    {
        listDataPet = Definitions.Get<ListCharacter>("petData");
        listPet = [.. Save.Table<PetDBModel>().Select(Owned)];
    }

    PetModel Owned(PetDBModel row)
    {
        var character = new CharacterModel();
        if (GetPetDatawithID(row.petID) is { } definition) character.CopyDataFromOtherChar(definition);
        (character.level, character.evolutionLevel) = (row.level, row.evolutionLevel);
        return new() { petDBModel = row, characterModel = character };
    }

    public CharacterModel? GetPetDatawithID(int petID) => listDataPet.Get(petID);
    public PetModel? GetPetModelWithCounterID(int counterID) => listPet.Find(p => p.petDBModel.counterID == counterID);
    public int GetPetCounter() => listPet.Count == 0 ? 1 : listPet.Max(p => p.petDBModel.counterID) + 1;

    public PetModel AddNewPet(int petID, int level, int evolution)
    {
        var pet = Owned(new()
        {
            counterID = GetPetCounter(), petID = petID, level = level, evolutionLevel = evolution,
            skill1Level = 1, skill2Level = 1, skill3Level = 1
        });
        Save.Insert(pet.petDBModel);
        listPet.Add(pet);
        return pet;
    }

    public void SavePetData(PetModel pet) => Save.Save(pet.petDBModel);

    /// False if the pet was not in the save.
    public bool RemovePet(PetModel pet)
    {
        if (Save.Find<PetDBModel>(pet.petDBModel.counterID) is null) return false;
        Save.Delete(pet.petDBModel);
        listPet.Remove(pet);
        return true;
    }
}
