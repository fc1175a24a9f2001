namespace Grimhold;

/// <summary>The pets that help the whole squad in duels.</summary>
public sealed class PvpPetManager : Store<PvpPetManager>
{
    public List<PVPItemDBModel> listPvpPetModel = [];

    protected override void Load()
    {
        listPvpPetModel = Db.Table<PVPItemDBModel>();
        foreach (var pet in listPvpPetModel) pet.level = Math.Max(pet.level, 1);
    }

    public PVPItemDBModel? GetItemWithID(int id) => listPvpPetModel.Find(p => p.id == id);

    /// <summary>Stores a pet that the player has just got or raised.</summary>
    public void UnloclPet(PVPItemDBModel pet)
    {
        if (!listPvpPetModel.Contains(pet)) listPvpPetModel.Add(pet);
        Db.Save(pet);
    }

    /// <summary>Gives the pet; one that is there already rises a level.</summary>
    public void UnloclPetWithID(int petID)
    {
        var pet = GetItemWithID(petID);
        if (pet is null) pet = new() { id = petID, name = "bot_name_" + petID, level = 1, evolutionLevel = 1 };
        else pet.level++;
        UnloclPet(pet);
    }
}
