namespace Grimhold;

/// <summary>Sells the levels of pets, and sees to it which hero they go with.</summary>
public static class PetCare
{
    public static Price VipToken => new(Currency.VipTokens, 1);

    /// <summary>The price of a pet's level in gems, which is the same for every level of a rank.</summary>
    public static Price GemsOf(PetModel pet) => Price.Gems(Math.Max(0, pet.characterModel.CurrentEvolution.gemLvUp));

    public static bool IsTop(PetModel pet) => HeroLevel.IsTop(pet.characterModel);

    public static bool TryRaise(PetModel pet) => TryRaise(pet, GemsOf(pet));

    /// <summary>Buys a level for a VIP token. A rank that names no coins lets a player without tokens through.</summary>
    public static bool TryRaiseByVipToken(PetModel pet) =>
        TryRaise(pet, pet.characterModel.CurrentEvolution.goldLvUp < 1 && !Wallet.CanPay(VipToken) ? new(Currency.VipTokens, 0) : VipToken);

    static bool TryRaise(PetModel pet, Price price)
    {
        if (IsTop(pet))
        {
            Wallet.Refuse("alert_hero_max_level");
            return false;
        }
        if (!Wallet.TryPay(price, CurrencySpendSource.UpgradeHero)) return false;
        pet.petDBModel.level++;
        PetManager.GetInstance().SavePetData(pet);
        return true;
    }

    /// <summary>Gives a pet to a hero. His old pet goes to whoever had this one.</summary>
    public static void Give(PetModel pet, CharacterModel hero)
    {
        if (pet.petDBModel.heroOwnerID == hero.charID || Save.GetMainHeroWithID(hero.charID) is not { } row) return;
        Link(Save.GetMainHeroWithID(pet.petDBModel.heroOwnerID), PetManager.GetInstance().GetPetModelWithCounterID(row.petID));
        Link(row, pet);
    }

    public static void TakeOff(PetModel pet)
    {
        Link(Save.GetMainHeroWithID(pet.petDBModel.heroOwnerID), null);
        Link(null, pet);
    }

    /// <summary>Writes hero and pet each into the row of the other.</summary>
    static void Link(MainHeroesDBModel? hero, PetModel? pet)
    {
        if (hero is not null)
        {
            hero.petID = pet?.petDBModel.counterID ?? 0;
            Save.SaveMainHeroes(hero);
        }
        if (pet is null) return;
        pet.petDBModel.heroOwnerID = hero?.charID ?? 0;
        PetManager.GetInstance().SavePetData(pet);
    }
}
