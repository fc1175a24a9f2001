/*
 * Drives the secret event's board of 25 cards through commands and direct calls, then checks
 * points, rewards and the saved row. SitDown sets progress and points and opens the popup, so it
 * comes first in each test. Restart follows where a test must see what reached the save, and Board
 * and Row are fetched anew at every use.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

public sealed class SecretEventTests : GameTest
{
    static SecretEventManager Board => SecretEventManager.GetInstance();
    static SecretEventDBModel Row => Db.Table<SecretEventDBModel>().Single();
    /// <summary>
    /// Searched anew at each read, because opening a card can move the grand prize; -1 if the board
    /// has none.
    /// </summary>
    static int GrandPlace => Board.Cards.FindIndex(card => card.bonusItemTypes == GrandPrize);

    void SitDown(int points, string progress = "7 5")
    {
        Do($"progress {progress}");
        Player.pvpPoint = points;
        // The long wait lets a deal run to its end before a test taps cards.
        Do("open PopupSystemSecretEvent", "wait 10.5");
    }

    /// <summary>
    /// 39 points pay for one card at 20 and leave 19. The second tap, on the next card with 25
    /// wrapping round to 1, must therefore change nothing.
    /// </summary>
    [Fact]
    public void ACardIsPaidRecordedAndGivenInOneSave()
    {
        SitDown(39);
        var place = Board.Cards.FindIndex(card => card.bonusItemTypes == Gem);
        var (gems, dealt) = (Player.diamond + Board.Cards[place].bonusValue, Row.listItem);
        Do($"tap SecretCard#{place + 1}", $"tap SecretCard#{(place + 1) % 25 + 1}");
        Restart();
        Assert.Equal((19, gems), (Player.pvpPoint, Player.diamond));
        Assert.Equal((dealt, $"{place + 1}"), (Row.listItem, Row.listItemHasOpen));
        Assert.False(Board.NeedsDeal);
    }

    /// <summary>They were 10,000 coins, where a battle pays 19 billion. Boards lie in the save, and the player goes on meanwhile.</summary>
    [Fact]
    public void TheCoinsOfACardKeepUpWithTheCampaign()
    {
        SitDown(20, "28 5");
        var row = Row;
        // Only the first card is replaced; from the first # on the row stays as dealt. The 10000
        // must be ignored in favour of the current battle pay.
        row.listItem = $"1_{(int)Coins}_1_1_10000_0" + row.listItem![row.listItem!.IndexOf('#')..];
        Db.Save(row);
        Play(0.1);
        Restart();
        double coins = Player.money, pay = Math.Floor(BattlePay.Coins);
        Do("scene HomeScene2", "wait 1", "open PopupSystemSecretEvent", "wait 0.5", "tap SecretCard#1");
        Assert.Equal(OstrelHelper.FormatGameMoney(pay), Widget("SecretCard#1").GetBelow<ItemBonusPackUI>()!.lblNumb.Text);
        Assert.Equal(pay, AfterRestart(() => Player.money) - coins);
    }

    /// <summary>
    /// The refresh takes all 40 points, and the restart comes 0.1 seconds later, so payment and new
    /// cards must already be saved together.
    /// </summary>
    [Fact]
    public void NewCardsThatWerePaidForAreThereAlthoughTheGameEndsDuringTheDeal()
    {
        SitDown(40);
        var old = Row.listItem;
        Do("tap btnRefresh", "wait 0.1");
        Restart();
        Assert.Equal(0, Player.pvpPoint);
        Assert.NotEqual(old, Row.listItem);
        Assert.False(Board.NeedsDeal);
    }

    [Fact]
    public void TheGrandPrizeAmongTheLastFourCardsIsWonMakesNewCardsFreeAndDoesNotComeAgain()
    {
        SitDown(22 * 20);
        var (grand, prizes) = (GrandPlace, Board.GrandPrizes);
        // 21 cards go first, which leaves four closed with the grand prize among them; the 22nd
        // payment uses up the points.
        foreach (var place in Enumerable.Range(0, 25).Where(place => place != grand).Take(21)) Do($"tap SecretCard#{place + 1}");
        var gems = Player.diamond;
        Do($"tap SecretCard#{grand + 1}", "wait 0.5", "expect PopupSystemsClaimListItem3");
        Restart();
        Assert.Equal((0, gems + 500), (Player.pvpPoint, Player.diamond));
        // With no points left, the first refresh succeeds only because the win made it free; the
        // second gets null.
        Assert.NotNull(Board.Refresh());
        Assert.Null(Board.Refresh());
        for (int deal = 0; deal < 30; deal++)
        {
            Board.Deal();
            Assert.NotEqual(prizes.Select(Reward.Of), Board.GrandPrizes.Select(Reward.Of));
        }
    }

    [Fact]
    public void OnAFullBoardTheGrandPrizeSlipsToTheFirstClosedCardFourTimesInFive()
    {
        SitDown(200 * 20);
        var slips = 0;
        for (int deal = 0; deal < 200; deal++)
        {
            Board.Deal();
            var place = GrandPlace;
            Board.OpenGift(place);
            if (GrandPlace == place) continue;
            Assert.Equal(place == 0 ? 1 : 0, GrandPlace);
            slips++;
        }
        // Four in five of 200 deals is 160. The standard deviation is about 5.7, so a margin of 20
        // rarely fails by chance.
        Assert.InRange(slips, 140, 180);
    }

    /// <summary>
    /// Each case spoils only the first card, yet the whole board must be replaced and the opened
    /// places forgotten.
    /// </summary>
    [Theory]
    [InlineData("1_12_1_1_5")]
    [InlineData("1_21_1_1_0_99")]
    [InlineData("1_0_1_1_4242_0")]
    [InlineData("")]
    public void ADamagedBoardIsDealtAnewWithAllItsCardsClosed(string firstCard)
    {
        SitDown(0);
        var row = Row;
        row.listItem = firstCard + row.listItem![row.listItem!.IndexOf('#')..];
        row.listItemHasOpen = "3#7#x";
        Db.Save(row);
        Play(0.1);
        Restart();
        Do("scene HomeScene2", "wait 2", "open PopupSystemSecretEvent", "wait 10.5", "expect not checkMarkObj");
        Assert.Equal((25, ""), (Row.listItem!.Split('#').Length, Row.listItemHasOpen));
    }
}
