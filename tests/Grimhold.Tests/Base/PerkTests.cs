/*
 * Checks how perks are drawn, paid for, raised and exchanged, at home and in battle. The helpers
 * give perks without payment and set the points, because the number of owned perks decides the
 * next price. Rolls, offers and purchases are state that must survive, so many tests restart the
 * game and compare what is stored with what was seen before.
 */
namespace Grimhold.Tests;

public class PerkTests : GameTest
{
    /// <summary>
    /// Learns a perk directly, past the draw and its price.
    /// </summary>
    static ReSearchSkillModel Own(int id, int level = 1) =>
        Perks.GetInstance().Learn(GameAssetDataManager.GetReSearchSkillWithID(id)!, level);

    static int[] Ids(IEnumerable<ReSearchSkillModel> perks) => [.. perks.Select(perk => perk.skillID)];

    void OpenLibrary() => Do("tap tabUpgrade", "wait 0.6", "tap tgPerk");

    void OpenTable(int owned, double points = 0)
    {
        Do("progress 7 5");
        // Perks 1 to owned are learned, which fixes the prices and leaves only higher ids to be
        // drawn.
        for (int id = 1; id <= owned; id++) Own(id);
        Player.reSearchPoint = points;
        OpenLibrary();
        Do("tap btnGetPerkSP", "wait 0.5");
    }

    void Roll() => Do("tap btnReroll", "tap PopupGetPerk/skip");

    [Fact]
    public void TakingAllCostsWhatOneAfterTheOtherWould()
    {
        // After five perks the next three cost 32,000, 64,000 and 250,000, together 346,000; one
        // point is missing. The second card alone takes 32,000, and the other two then cost
        // 314,000 with 313,999 in hand.
        OpenTable(5, 32_000 + 64_000 + 250_000 - 1);
        Roll();
        Do("expect btnGetAll/lblAmount 346K", "tap card2", "tap btnGetOne", "wait until btnBack",
            "expect PopupSystemsClaimListPerk/lblUpgrade", "key back", "wait 0.5");
        // A new perk goes to the end of the list, so the sixth is the card that was tapped.
        Assert.Equal(PerkRoll.Drawn[1].skillID, Perks.Owned[5].skillID);
        // Points for another perk would be there, but this card is already taken.
        Assert.False(Widget("btnGetOne").Get<Button>()!.CanUse);
        Do("expect btnGetAll/lblAmount 314K", "tap btnGetAll", "wait 0.3", "key back", "wait 0.5");
        Assert.Equal(6, Perks.Owned.Count);
        Player.reSearchPoint++;
        Do("tap btnGetAll");
        Assert.Equal((8, 0), AfterRestart(() => (Perks.Owned.Count, Player.reSearchPoint)));
    }

    [Fact]
    public void ARollOutlivesTheGameAndIsNotRolledAgain()
    {
        OpenTable(16);
        Player.goldenStar = 3;
        Save.SavePlayerData();
        Do("tap btnReroll");
        var drawn = Ids(PerkRoll.Drawn);
        // Only two perks are left to draw after sixteen, so the third card stays locked. After the
        // restart the same two must lie there, with one of the four draws spent.
        Assert.Equal([17, 18], drawn.Order());
        Restart();
        Do("scene HomeScene2", "wait 1");
        OpenLibrary();
        Do("tap btnGetPerkSP", "wait 0.5", "expect lblNumbReroll Draws left: 3", "expect card3/lockObj", "tap btnGetOneVipToken");
        // The first card is taken for all three tokens, which shows that the order of the cards
        // was kept as well.
        Assert.Equal((drawn[0], 0), AfterRestart(() => (Perks.Owned.Single(perk => perk.skillID > 16).skillID, Player.goldenStar)));
    }

    [Fact]
    public void WithoutDrawsThereIsOneForAnAdAndFiveForMoney()
    {
        OpenTable(0);
        MaxMediationHelper.PaysAtOnce = true;
        // Uses up the four draws at hand, so that only the ad and the purchase are left.
        for (int i = 0; i < 4; i++) Roll();
        Do("expect not btnReroll", "tap btnAddRerollAds", "tap PopupGetPerk/skip", "expect not btnAddRerollAds", "see draws");
        Do("tap btnAddRerollIAP", "wait 0.5", "tap PopupPurchase/btnBuy", "wait until btnReroll");
        Assert.Equal(5, AfterRestart(() => PerkRoll.DrawsLeft));
    }

    [Fact]
    public void APerkForMoneyIsTheChosenOneEvenIfItComesAtTheNextStart()
    {
        OpenTable(0);
        Roll();
        // The id is noted before the purchase, as it is delivered only after the restart and must
        // still be the third card.
        int chosen = PerkRoll.Drawn[2].skillID;
        Do("shop interrupted", "tap card3");
        Buy("btnGetOneIAP");
        Assert.Empty(Perks.Owned);
        Restart();
        Assert.Equal([chosen], Ids(Perks.Owned));
    }

    [Theory]
    [InlineData(0, 108_000)] // twice what gems for its price fetch
    [InlineData(6, 320_000)]
    [InlineData(12, 5_000_000)]
    public void ThePackOfPointsFollowsTheNextPriceAndIsDoubledOnce(int owned, double points)
    {
        OpenTable(owned);
        Do("key back", "wait 0.5");
        Buy("btnPack");
        // The points started at 0, so the first purchase brought double. With six perks the next
        // costs 64,000 and the plain pack holds five times that, 320,000; afterwards the label
        // offers the plain amount.
        Assert.Equal(2 * points, Player.reSearchPoint);
        Do($"expect lblPackPoints {OstrelHelper.FormatGameMoney(points)}");
    }

    [Fact]
    public void LevelsCostPointsOrATokenUpToTheLast()
    {
        Do("progress 7 5");
        Own(15, 18); // triangular, base 200, 20 levels
        // The exact price from level 18 to 19: 200 times the triangular number 171, or 34,200
        // points. The token then pays the step to 20, the last.
        Player.reSearchPoint = 200 * 18 * 19 / 2;
        Player.goldenStar = 2;
        OpenLibrary();
        Do("tap tabPerk/btnUpgrade", "tap tabPerk/imgSkill", "wait 0.5", "tap PopupDetailPerk/btnUpgradeVipToken", "wait 0.1");
        Do("expect tabPerk/lblLevel Lv 20", "expect PopupDetailPerk/btnUpgrade/lblAmount Max");
        Assert.Equal((20, 0, 1), AfterRestart(() => (Perks.Owned[0].curLevel, Player.reSearchPoint, Player.goldenStar)));
    }

    /// <summary>
    /// A step that is only begun still counts: 400 − 100 − 200 leaves 100 towards the next 400,
    /// which gives level 4. A maxLevel of 0 sets no limit, while 2 cuts the same result down to 2.
    /// </summary>
    [Theory]
    [InlineData(1, 100, 0, 1)]
    [InlineData(3, 100, 0, 4)] // 400 points cover 100, 200 and a part of 400
    [InlineData(3, 100, 2, 2)]
    [InlineData(3, 0, 0, 1)] // levels for nothing would never end
    public void AnExchangedPerkBeginsWhereThePointsOfTheOldOneReach(int oldLevel, int price, int maxLevel, int level) =>
        Assert.Equal(level, PerkExchange.CheckLevelNewPerk(
            new() { curLevel = oldLevel, reSearchPointUpgrade = 100, upgradeType = PerkUpgradeType.G1 },
            new() { reSearchPointUpgrade = price, maxLevel = maxLevel, upgradeType = PerkUpgradeType.G3 }));

    [Fact]
    public void AnOfferIsPaidForEachRollAndWaitsThroughARestart()
    {
        Do("progress 7 5");
        Own(1, 4);
        // Two rolls at 350 gems each leave 10. Neither is charged before its question is answered.
        Player.diamond = 710;
        OpenLibrary();
        Do("tap tabPerk/imgSkill", "wait 0.5", "tap PopupDetailPerk/btnReroll", "wait 0.5");
        Assert.Equal(710, Player.diamond);
        Do("tap btnYes", "wait 0.5", "tap PopupChangePerk/skip", "tap PopupChangePerk/btnReroll", "wait 0.5", "tap btnYes", "wait 0.5");
        // Noted before the restart. Opening the exchange again must show this offer without a
        // further payment, and selecting it replaces the old perk instead of adding one.
        var offer = PerkExchange.OfferFor(Perks.Owned[0])!;
        Restart();
        Do("scene HomeScene2", "wait 1");
        OpenLibrary();
        Do("tap tabPerk/imgSkill", "wait 0.5", "tap PopupDetailPerk/btnReroll", "wait 0.5", "tap btnSelect");
        Assert.Equal((offer.skillID, offer.curLevel, 10),
            AfterRestart(() => (Perks.Owned.Single().skillID, Perks.Owned[0].curLevel, Player.diamond)));
    }

    [Fact]
    public void APerkBoughtInBattleAndItsLevelsAreInTheBlowsOfThisBattle()
    {
        Do("stage 7 6 1:40 ally2:10");
        // Leaves perk 1 as the only one to draw, so the purchase below has a known effect.
        for (int id = 2; id <= 18; id++) Own(id);
        Until(() => CastleIngameController.instance is { isFinishLoad: true });
        Play(5); // by then all lasting buffs are on
        Do("pause"); // and others neither begin nor end
        var castle = CastleIngameController.instance!;
        var (hero, ally) = (castle.listMainHero[0]._mainHeroController!._heroDataModel,
            castle.allySlots.Find(slot => slot.curHero is not null)!.heroController!._heroDataModel);
        // Taken with the other 17 perks already at work, so the factors below measure the new perk
        // alone.
        var before = (hero.damage, ally.damage, castle.heroDPS);
        // The last perk costs two billion points; the 500 must remain.
        Player.reSearchPoint = 2e9 + 500;
        Do("tap btnDrawer", "wait 0.4", "tap btnResearch", "tap btnGetPerkSP", "wait 0.1", "expect not btnGetPerkIAP");
        Assert.Equal(500, Player.reSearchPoint);
        AssertRaisedTo(1.05);
        // Raises the perk just bought, the last in the list, from 5% to 8%. The frame lets the
        // change reach the fighters.
        Perks.GetInstance().Raise(Perks.Owned[^1]);
        Frame();
        AssertRaisedTo(1.08);

        // The models were taken before the purchase, so a gain that came only with new fighters
        // would fail here. The tolerance of 0.002 is far below the step from 1.05 to 1.08.
        void AssertRaisedTo(double factor)
        {
            Assert.Equal(factor, hero.damage / before.Item1, 0.002);
            Assert.Equal(factor, ally.damage / before.Item2, 0.002);
            Assert.Equal(factor, castle.heroDPS / before.heroDPS, 0.002);
        }
    }
}
