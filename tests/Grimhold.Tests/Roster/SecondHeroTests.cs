namespace Grimhold.Tests;

public class SecondHeroTests : GameTest
{
    /// <summary>Stage 10 once brought the first hero again to whoever had made a bought one his leader.</summary>
    [Theory]
    [InlineData("1 9 1 3", "1 3")]
    [InlineData("1 10 1 3", "1 2 3")]
    [InlineData("1 10 2 3", "1 2 3")]
    [InlineData("1 10 1 2", "1 2")]
    public void AStartBringsHimToWhoWasPassedOverOnce(string save, string heroes)
    {
        ProgressCommand.Make(save);
        Assert.Equal(heroes, AfterRestart(() => string.Join(' ', Profile.listMainHeroesDB.Keys.Order())));
        int cards = ZombieSaveGameManager.instance.GetHeroCard(0);
        Assert.Equal(cards, AfterRestart(() => ZombieSaveGameManager.instance.GetHeroCard(0)));
    }
}
