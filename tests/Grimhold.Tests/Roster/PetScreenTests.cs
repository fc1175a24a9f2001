/*
 * Drives the pet popups with scripted taps and checks what ends up in the profile and the
 * database. Pets are made straight through PetManager, OpenTab sets up the player, OpenPets brings
 * up the screen and Choose taps a pet's cell. AfterRestart then reads the values again in a new
 * start, which shows that they were saved and not merely displayed. The order of the list, the
 * share of a material and the outcome of a failure are checked without a screen, by calling
 * ListPetUI and PetFusion.
 */
namespace Grimhold.Tests;

public class PetScreenTests : RosterTest
{
    static PetManager Pets => PetManager.GetInstance();
    static PetModel NewPet(int kind = 1, int level = 1, int rank = 1) => Pets.AddNewPet(kind, level, rank);
    static int PetOf(int hero) => Profile.listMainHeroesDB[hero].petID;
    static PetModel? Shown => Scene.Single<PetDetailUI>()!.curPetModel;

    static void OpenPets() => Do("tap petSlot", "wait 0.5");

    static void Choose(PetModel pet)
    {
        // Cells are matched by the pet they hold, not by position. If several hold it, the last
        // one is tapped; if none does, the test stops here with a null reference.
        Pointer.Tap(Scene.All<PetCellUI>().FindLast(cell => cell.curItems == pet)!.Node);
        Play(0.1);
    }

    [Fact]
    public void TheListShowsTheHighestFirst()
    {
        // The arguments are kind, level and rank. By type, rank 3 comes first despite its level 1.
        // The other two share level 5 and rank 1, so the higher kind wins: 3 before 2. By level
        // the same tie is settled the same way, and rank 3 comes last.
        PetModel[] pets = [NewPet(2, 5, 1), NewPet(1, 1, 3), NewPet(3, 5, 1)];
        Assert.Equal([pets[1], pets[2], pets[0]], ListPetUI.Sorted(pets, ListPetUI.Sort.Type));
        Assert.Equal([pets[2], pets[0], pets[1]], ListPetUI.Sorted(pets, ListPetUI.Sort.Level));
        // Only the powers are compared, so pets of equal power may stand in either order.
        Assert.Equal(pets.Select(pet => pet.GetPetCP()).OrderDescending(),
            ListPetUI.Sorted(pets, ListPetUI.Sort.Power).Select(pet => pet.GetPetCP()));
    }

    [Fact]
    public void TakingAnotherHerosPetSwapsTheTwo()
    {
        // This squad gives heroes 1 and 2 the pets numbered 1 and 2, so the free one becomes
        // number 3.
        OpenTab("1:1:1:1:1 2:1:1:1:2");
        var free = NewPet(3);
        OpenPets();
        Assert.Same(Pets.WornBy(1), Shown);
        Choose(Pets.WornBy(2)!);
        Do("tap btnEquip");
        Assert.Equal((2, 1), (PetOf(1), PetOf(2)));
        Choose(free);
        Do("tap btnEquip", "wait 0.1");
        // Row by row: pet 1 went to hero 2 in the swap, pet 2 was released when hero 1 took the
        // free one, and pet 3 is now worn by hero 1.
        Assert.Equal([2, 0, 1], Db.Table<PetDBModel>().Select(row => row.heroOwnerID));
        Do("tap btnUnEquip");
        Assert.Equal((0, 1), AfterRestart(() => (PetOf(1), PetOf(2))));
    }

    [Fact]
    public void ALevelCostsGemsOrATokenUpToTheRanksLast()
    {
        // Without a token the first tap only brings up an alert. Later one of the 3 tokens lifts
        // the pet from level 8 to 9, and 5 of the 7 gems lift it to 10, where the button for the
        // maximum appears.
        OpenTab("1", gems: 7);
        NewPet(level: 8);
        OpenPets();
        Do("tap PopupChangePet/btnVip", "wait 0.3");
        Assert.True(IsOpen("PopupSystemsAlert"));
        Player.goldenStar = 3;
        Do("key back", "wait 0.4", "tap PopupChangePet/btnVip", "tap PopupChangePet/btnUpgrade", "wait 0.1",
            "expect PopupChangePet/btnMaxUpgrade");
        Assert.Equal((10, 2, 2), AfterRestart(() => (Pets.listPet[0].petDBModel.level, Player.diamond, Player.goldenStar)));
    }

    /// <summary>
    /// Equal ranks add 50, and near that each rank of difference doubles or halves it: 5 with 1
    /// gives 50 / 16 = 3.125. The far ends depart from this, as 1 with 10 gives 900, and rank 11 on
    /// either side gives 0. These shares are exact as floats, so no tolerance is needed.
    /// </summary>
    [Theory]
    [InlineData(3, 3, 50)]
    [InlineData(3, 5, 200)]
    [InlineData(5, 1, 3.125)]
    [InlineData(10, 1, 0.390625)]
    [InlineData(1, 10, 900)]
    [InlineData(1, 11, 0)]
    [InlineData(11, 1, 0)]
    public void AMaterialAdds(int rank, int material, float share) => Assert.Equal(share, PetFusion.Share(rank, material));

    [Fact]
    public void AFusionIsSavedBeforeItsShowAndTakesNoMoreThanItNeeds()
    {
        // The spare pets get numbers 3 to 5. Each adds 50, so the first two taps, on 5 and 4,
        // reach 100% and the third adds nothing: pet 3 survives. Pet 1 rises to rank 2 and takes
        // over level 9 from pet 5.
        OpenTab("1:1:1:1:1 2:1:1:1:2");
        PetModel[] spare = [NewPet(), NewPet(), NewPet()];
        spare[^1].petDBModel.level = 9;
        Pets.SavePetData(spare[^1]);
        OpenPets();
        Do("tap btnFusion", "wait 0.5");
        Assert.Equal(spare.Reverse(), Scene.Single<PopupPetFusion>()!.listMaterials.listPetModel);
        Do("tap listMaterials/PetCell#1", "tap listMaterials/PetCell#2", "tap listMaterials/PetCell#3", "expect lblSuccessRate 100%",
            "tap PopupSystemPetFusion/btnFusion");
        // No wait comes between the tap and this restart, so a fusion saved only after its show
        // would be lost here.
        Restart();
        Assert.Equal([(1, 2, 9), (2, 1, 1), (3, 1, 1)],
            Pets.listPet.Select(pet => (pet.petDBModel.counterID, pet.petDBModel.evolutionLevel, pet.petDBModel.level)));
    }

    [Theory]
    [InlineData(4, false, new[] { 1, 2, 5 })]
    [InlineData(3, false, new[] { 1, 4 })]
    [InlineData(4, true, new[] { 4, 5 })]
    public void AFailureDropsTheRankUnlessItIsProtected(int rank, bool isProtected, int[] possible)
    {
        // One material of equal rank adds 50, so sixty tries all but surely bring both successes
        // and failures. From rank 4 a success gives 5, and an unprotected failure 1 or 2.
        var results = new SortedSet<int>();
        for (int i = 0; i < 60; i++)
        {
            var fusion = new PetFusion(NewPet(rank: rank));
            fusion.Toggle(NewPet(rank: rank));
            // Set anew in each round, because a try uses the protection up whether it succeeds or
            // not.
            PetFusion.IsProtected = isProtected;
            fusion.Try();
            results.Add(fusion.Target.petDBModel.evolutionLevel);
            Assert.False(PetFusion.IsProtected);
        }
        Assert.Equal(possible, results);
        // Each round adds two pets and consumes the material even on failure, so one remains per
        // round.
        Assert.Equal(60, Pets.listPet.Count);
    }

    [Theory]
    [InlineData(1, "btnProtectAds", 60)]
    [InlineData(2, "btnProtectGems", 10)]
    public void ProtectionIsBoughtOnceAndOutlastsARestart(int vip, string button, int gemsLeft)
    {
        OpenTab("1:1:1:1:1", gems: 60);
        Player.vipLevel = vip;
        MaxMediationHelper.PaysAtOnce = true;
        OpenPets();
        // The VIP level decides which button is there: at 1 the ad leaves all 60 gems, at 2 the
        // protection costs 50 of them.
        Do("tap btnFusion", "wait 0.5", $"tap {button}", $"expect not {button}", "expect lblProtect Protection: ON");
        Assert.Equal((true, gemsLeft), AfterRestart(() => (PetFusion.IsProtected, Player.diamond)));
    }

    [Fact]
    public void AnotherTargetClearsTheAltarAndNoneIsFusedPastItsLastRank()
    {
        OpenTab("1:1:1:1:1");
        var (nearly, best) = (NewPet(rank: 4), NewPet(rank: 5));
        NewPet();
        OpenPets();
        // The third cell is put on the altar for the first target only; choosing another target
        // must bring the rate back to 0%.
        Do("tap btnFusion", "wait 0.5", "tap listMaterials/PetCell#3", "tap btnChange", "wait 0.3");
        Choose(nearly);
        Do("expect lblSuccessRate 0%");
        // Now the rank 5 pet is the material. It lifts the target from 4 to 5, its last rank, so
        // the cell tapped after the show adds nothing, and of four pets three remain.
        Choose(best);
        Do("tap PopupSystemPetFusion/btnFusion", "wait 2.2", "tap listMaterials/PetCell", "expect lblSuccessRate 0%");
        Assert.Equal((5, 3), (nearly.petDBModel.evolutionLevel, Pets.listPet.Count));
    }
}
