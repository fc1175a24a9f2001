/*
 * Trades hero cards for those of a chosen hero through the popup that the player uses. Open fills
 * the pool, Offer moves the slider of one row, and the tests compare cards and gems around the
 * confirmation, which is the step that takes them.
 */
namespace Grimhold.Tests;

public class CardExchangeTests : RosterTest
{
    const string Exchange = "tap PopupSystemsExchangeHeroCard/btnExchange";

    static void Open(int cards, int gems)
    {
        OpenTab("1 2", gems: gems);
        // Adds only the difference to the present pool, so that it holds exactly the wanted number
        // of cards.
        ZombieSaveGameManager.instance.AddHeroCard(cards - CardExchange.Pool, 1);
        Do("tap btnCardExchange", "wait 0.5");
    }

    static void Offer(int row, int cards) => Scene.All<ExchangeHeroCell>()[row].sldNumbCard.Value = cards;

    [Fact]
    public void AllRowsTogetherOfferNoMoreThanThePool()
    {
        Open(cards: 10, gems: 500);
        Offer(0, 7);
        Offer(1, 10);
        // The second row asks for 10 but gets 3, since the first row already holds 7 of the 10.
        Do("expect lblNumbCard#2 3/10", "tap listHeroSourceCell/HeroIcon", Exchange, "wait 0.4", "key back", "wait 0.4");
        Assert.Equal((10, 500), (CardExchange.Pool, Player.diamond)); // he has read that it only costs him cards
        Do(Exchange, "wait 0.4", "tap btnYes");
        // Ten cards become five for 100 gems, and in the other test five become two for 40. That
        // fits two for one, rounded down, at 20 gems for each card gained.
        Assert.Equal((5, 400), AfterRestart(() => (CardExchange.Pool, Player.diamond)));
    }

    [Fact]
    public void NothingIsTakenWithoutAHeroOrTheGems()
    {
        Open(cards: 5, gems: 39);
        Offer(0, 5);
        Do(Exchange, "expect lblContent Who gets the cards? Choose a hero.", "wait 0.3", "key back", "wait 0.4",
            "tap listHeroSourceCell/HeroIcon", Exchange);
        Assert.True(IsOpen("PopupSystemsNoGem"));
        Assert.Equal(5, CardExchange.Pool);
        Player.diamond = 40;
        Do("wait 0.3", "key back", "wait 0.4", Exchange, "wait 0.4", "tap btnYes");
        Assert.Equal((2, 0), (CardExchange.Pool, Player.diamond));
    }
}
