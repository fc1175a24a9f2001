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
        Assert.Equal((0, 1), (AtHeroes("2 4"), AtHeroes("2 5")));
        PetCare.Give(PetManager.GetInstance().Free!, Profile.GetMainHeroWithId(1)!);
        Assert.Equal(0, Waiting.Behind("Pets")());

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
        Clock.Set(EndlessRounds.End);
        Do("wait 0.3", "expect tabEndless/badge");
    }
}
