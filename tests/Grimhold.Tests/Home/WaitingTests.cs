/*
 * Checks when a door on the home screen calls for attention, either by asking Waiting.Behind for
 * the count or by looking for the badge in the scene. Progress is set first, because a locked
 * feature must report nothing.
 */
namespace Grimhold.Tests;

public class WaitingTests : GameTest
{
    [Theory]
    [InlineData("1 9", "LuckySpin", 0)]
    [InlineData("2 1", "LuckySpin", 1)]
    [InlineData("1 4", "PopupMore", 0)]
    [InlineData("1 5", "PopupMore", 1)]
    public void NothingWaitsInALockedFeatureNorBehindTheMenuThatHoldsIt(string progress, string door, int count)
    {
        ProgressCommand.Make(progress);
        Assert.Equal(count, Waiting.Behind(door)());
    }

    [Fact]
    public void APetWaitsForAHeroWithoutOneOnceTheyMayFight()
    {
        // The same free pet counts for nothing at 2-4 and for one at 2-5.
        Assert.Equal((0, 1), (AtHeroes("2 4"), AtHeroes("2 5")));
        // With the only free pet given away, nothing is left to wait for.
        PetCare.Give(PetManager.GetInstance().Free!, Profile.GetMainHeroWithId(1)!);
        Assert.Equal(0, Waiting.Behind("Pets")());
        Do("progress 2 5 1:10:1:1:3 2:10", "wait 1");
        PetManager.GetInstance().AddNewPet(2, 1, 1);
        Do("tap tabHeroes", "wait 1", "expect not petSlot/notifiPet", "tap HeroIcon#2", "wait 0.2", "expect petSlot/notifiPet");
        var called = Scene.All<HeroUICell>().FindAll(cell => cell.notifiPet is { Node.IsOn: true });
        // Only the second hero may carry the mark, in the list as well as at the pet slot.
        Assert.Equal([2], called.ConvertAll(cell => cell.curHero!.charID));

        static int AtHeroes(string progress)
        {
            ProgressCommand.Make(progress);
            PetManager.GetInstance().AddNewPet(3, 1, 1);
            return Waiting.Behind("Pets")();
        }
    }

    [Fact]
    public void TheEndlessTabHasItsBadgeOnceTheRoundIsOver()
    {
        Do("progress 4 8");
        EndlessManager.Row.endlessCounter = EndlessRounds.numbEndlessCounter;
        EndlessManager.Row.lastKmGo = 500;
        Do("wait 0.3", "expect not tabEndless/badge");
        // The round's counter and distance alone bring no badge. It appears when the clock reaches
        // the end of the round.
        Clock.Set(EndlessRounds.End);
        Do("wait 0.3", "expect tabEndless/badge");
    }
}
