namespace Grimhold.Tests;

/// <summary>Tests of which pets the player owns, and who wears them.</summary>
public class PetManagerTests : ProfileTest
{
    static PetManager Pets => PetManager.GetInstance();

    public PetManagerTests()
    {
        Granter.UnlockMainHero(1, 1);
        Granter.UnlockMainHero(2, 1);
    }

    void Name(int hero, int counterID)
    {
        Profile.listMainHeroesDB[hero].petID = counterID;
        Save.SaveMainHeroes(Profile.listMainHeroesDB[hero]);
    }

    [Fact]
    public void APetThatIsGoneLeavesItsHeroAndTakesItsNumberAlong()
    {
        Pets.AddNewPet(1, 1, 1);
        var worn = Pets.AddNewPet(2, 1, 1);
        Name(1, 2);
        Assert.Equal((true, false), (Pets.RemovePet(worn), Pets.RemovePet(worn)));
        Assert.Equal(0, Profile.listMainHeroesDB[1].petID);
        Restart();
        Assert.Equal(0, Profile.listMainHeroesDB[1].petID);
        Assert.Equal(3, Pets.AddNewPet(3, 1, 1).petDBModel.counterID);
    }

    /// <summary>The numbers say whom pet 1 names, and what heroes 1 and 2 name, before and after.</summary>
    [Theory]
    [InlineData(1, 1, 0, 1, 1, 0)]
    [InlineData(1, 0, 0, 0, 0, 0)]
    [InlineData(0, 0, 1, 2, 0, 1)]
    [InlineData(1, 0, 1, 2, 0, 1)]
    [InlineData(2, 1, 1, 2, 0, 1)]
    [InlineData(9, 0, 0, 0, 0, 0)] // a hero whom the player does not have
    [InlineData(0, 2, 0, 0, 0, 0)] // a pet that is gone, and whose number the next one would get
    public void RowsThatDisagreeAreMendedAtTheStart(int owner, int first, int second, int ownerThen, int firstThen, int secondThen)
    {
        var pet = Pets.AddNewPet(1, 1, 1);
        pet.petDBModel.heroOwnerID = owner;
        Pets.SavePetData(pet);
        Name(1, first);
        Name(2, second);
        Restart();
        Pets.AddNewPet(2, 1, 1);
        Restart();
        var saved = Db.Find<PetDBModel>(1)!;
        Assert.Equal((ownerThen, firstThen, secondThen),
            (saved.heroOwnerID, Profile.listMainHeroesDB[1].petID, Profile.listMainHeroesDB[2].petID));
    }

    [Fact]
    public void APetThatNobodyKnowsIsKeptButDoesNothing()
    {
        var hero = new HeroData();
        hero.SetHeroModel(Profile.GetMainHeroWithId(1)!);
        double alone = hero.GetHeroDamage();
        Name(1, Pets.AddNewPet(99, 3, 2).petDBModel.counterID);
        Restart();
        hero.SetHeroModel(Profile.GetMainHeroWithId(1)!);
        Assert.Equal((alone, 3), (hero.GetHeroDamage(), Pets.listPet.Single().characterModel.level));
    }
}
