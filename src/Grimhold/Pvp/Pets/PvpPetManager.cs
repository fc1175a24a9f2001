namespace Grimhold;

/// <summary>Keeps the pets that help the whole team in duels.</summary>
public sealed class PvpPetManager : Store<PvpPetManager>
{
    const int OfDamage = 1, OfBlood = 2, OfArmor = 3, OfRange = 4, OfHeroes = 5;

    public List<PVPItemDBModel> listPvpPetModel = [];

    /// <summary>Raised when a pet has come, or has grown.</summary>
    public Signal Changed { get; } = new();

    protected override void Load()
    {
        listPvpPetModel = Db.Table<PVPItemDBModel>();
        foreach (var pet in listPvpPetModel) pet.level = Math.Max(pet.level, 1);
    }

    public PVPItemDBModel? GetItemWithID(int id) => listPvpPetModel.Find(p => p.id == id);

    // ---------------------------------------------------------------- what they give

    /// <summary>
    /// The gift of a pet at a level: percent, but for armour and heroes. Level 0 is what the panel promises of one that is locked.
    /// </summary>
    public static int ValueOf(int petID, int level) => petID switch
    {
        OfArmor => level + 5,
        OfHeroes => Math.Max(level, 1),
        _ => 5 * level + 20
    };

    int Gift(int petID) => GetItemWithID(petID) is { } pet ? ValueOf(petID, pet.level) : 0;

    public int MoreHeroes => Gift(OfHeroes);

    public void SetBuff(HeroData hero)
    {
        hero.dmgBuffPercent = Gift(OfDamage);
        hero.hpBuffPercent = Gift(OfBlood);
        hero.armorBuff = Gift(OfArmor);
        hero.atkRangeBuff = Gift(OfRange);
    }

    // ---------------------------------------------------------------- how they come

    public static Price PriceOf(int petID) => new(Currency.PvpPoints, Definitions.Get<PvpPetData>().GetPet(petID)!.unlockPrice);

    /// <summary>Buys a pet for duel points, but only one that the player does not have.</summary>
    public bool TryUnlock(int petID)
    {
        if (GetItemWithID(petID) is not null || !Wallet.TryPay(PriceOf(petID), CurrencySpendSource.PVPUnlockItem)) return false;
        UnloclPetWithID(petID);
        return true;
    }

    /// <summary>Gives the pet; one that is there already rises a level.</summary>
    public void UnloclPetWithID(int petID)
    {
        var pet = GetItemWithID(petID);
        if (pet is null) pet = new() { id = petID, name = "bot_name_" + petID, level = 1, evolutionLevel = 1 };
        else
        {
            pet.level++;
            Main.ShowPopupPVPBotLvUP(pet);
        }
        UnloclPet(pet);
    }

    void UnloclPet(PVPItemDBModel pet)
    {
        if (!listPvpPetModel.Contains(pet)) listPvpPetModel.Add(pet);
        Db.Save(pet);
        Changed.RaiseLater();
    }
}
