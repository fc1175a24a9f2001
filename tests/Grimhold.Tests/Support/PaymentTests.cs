/*
 * Uses items through their buttons and compares gems, money, stock and ad counts with the 1,000
 * gems and 100,000 money that `ItemTest` hands out. `UsedSkill` pays from the stock or with gems
 * and starts a cooldown, so a test that uses an item again has to wait in `CoolDown` first.
 * `UsedSkillAds` pays by an ad, which either plays for some seconds or, with `PaysAtOnce`, counts
 * immediately. A refused use shows in an unchanged sum and in `canUsedSkill` staying true.
 */
namespace Grimhold.Tests;

/// <summary>
/// Tests of how battle items are paid: the player's own go first, then gems, each use of a battle dearer than the last; or an ad pays.
/// </summary>
public class PaymentTests : ItemTest
{
    /// <summary>
    /// 61 s are more than the 30 s that the heal item needs. The check keeps a later use from being
    /// refused for its cooldown and mistaken for a free one.
    /// </summary>
    static void CoolDown(SkillControl button)
    {
        Play(61, 10);
        Assert.True(button.canUsedSkill);
    }

    [Fact]
    public void OwnedItemsGoFirstAndLeaveThePriceAlone()
    {
        var heal = Button(Heal);
        var used = new List<int>();
        heal.OnUsedSkillInGame += used.Add;
        Own(Heal, 1);
        int[] gems = new int[4];
        for (int i = 0; i < 4; i++)
        {
            // The stock is filled again before the third use, so owned and bought uses alternate.
            if (i == 2) Own(Heal, 1);
            heal.UsedSkill();
            (gems[i], int left) = Saved(Heal);
            Assert.Equal(0, left);
            CoolDown(heal);
        }
        // The first and third use take an owned item. The second costs 10 gems and the fourth 20,
        // not 40 or 30: a use from the stock does not raise the price.
        Assert.Equal([1000, 990, 990, 970], gems);
        Assert.Equal([Heal, Heal, Heal, Heal], used);
    }

    [Fact]
    public void WhoCannotPayLosesNothing()
    {
        var heal = Button(Heal);
        // One gem short of the first price of 10. The castle's blood is set to 1 so that a heal
        // given unpaid would show.
        Player.diamond = 9;
        Castle.curBlood = 1;
        heal.UsedSkill();
        Frame();
        Assert.Equal((9, 1.0, true), (Player.diamond, Castle.curBlood, heal.canUsedSkill));
        Assert.NotNull(Scene.Find("PopupSystemsNoGem"));
    }

    [Fact]
    public void WhatCoolsDownOrIsLockedExplainsItself()
    {
        var heal = Button(Heal);
        heal.UsedSkill();
        // The second use falls into the cooldown: it takes no gems and opens the item's
        // description instead.
        heal.UsedSkill();
        Frame();
        Assert.Equal(990, Player.diamond);
        Do("expect lblTitle Mortar and Tea", "expect lblUsed Ready again in 30 s.");
        GamePopupInGameController.instance!.CloseCurrentPopup();
        Play(0.5);

        (Player.zoneID, Player.stageID) = (1, 2);
        // The player is set back to a stage where this item is still locked, so the button names
        // it and takes nothing.
        Button(Comet).UsedSkill();
        Frame();
        Assert.Equal((990, "Borrowed Comet"), (Player.diamond, Scene.Single<PopupIngameItemDetail>()!.lblName.Text));
    }

    [Fact]
    public void ADoubleClickUsesItAndExplainsNothing()
    {
        // Three taps, 0.1 s apart: the first uses the item, and the others come too soon after it
        // to count as a question. Half a second later the same tap opens the description.
        for (int i = 0; i < 3; i++)
        {
            Pointer.Tap(Button(Heal).face.Node);
            Play(0.1);
        }
        Assert.Equal(990, Player.diamond);
        Assert.Null(Scene.Single<PopupIngameItemDetail>());
        Play(0.5);
        Pointer.Tap(Button(Heal).face.Node);
        Play(0.1);
        Assert.NotNull(Scene.Single<PopupIngameItemDetail>());
    }

    [Fact]
    public void ItCoolsDownAlsoWhileItIsAway()
    {
        var heal = Button(Heal);
        heal.UsedSkill();
        Play(10);
        Assert.Equal(20, heal.counterTime, 0.1f);
        // The counter stands at 30 - 10 = 20 s. 15 s with the button switched off must bring it to
        // 5, as if it had been there.
        heal.Node.IsOn = false;
        Play(15);
        heal.Node.IsOn = true;
        Assert.Equal(5, heal.counterTime, 0.1f);
        Play(5.1);
        Assert.True(heal.canUsedSkill);
    }

    [Fact]
    public void NothingIsUsedWhenTheFightIsOver()
    {
        Battle.gameStatus = GameStatus.Win;
        Button(Heal).UsedSkill();
        Assert.Equal((1000, true), (Player.diamond, Button(Heal).canUsedSkill));
    }

    [Fact]
    public void BehindTheLastBlowNothingIsSold()
    {
        Battle.WinSlowly();
        Button(Heal).UsedSkill();
        // The heal would take gems and the barrier is dragged to the street, so both purses are
        // compared.
        Drag(BarrierButton(1), new(0, 1));
        Assert.Equal((1000, 100_000), (Player.diamond, Player.money));
    }

    // ---------------------------------------------------------------- ads

    [Fact]
    public void AnAdUsesTheItemOfWhoAskedAndOnlyWhenItWasSeen()
    {
        Castle.curBlood = 0;
        Button(Heal).UsedSkillAds();
        Play(2);
        // Closed after 2 s, before the ad has ended, so neither a heal nor a count may follow,
        // even 6 s later.
        Scene.Single<PopupAdPicture>()!.Get<PopupController>()!.ClosePopup();
        Play(6);
        Assert.True(Castle.curBlood < Castle.blood / 4);
        Assert.True(Button(Heal).canUsedSkill);

        // This ad runs to its end. It has to serve the horn, with nothing left over from the
        // heal's broken request.
        Button(Horn).UsedSkillAds();
        Play(6);
        Assert.Equal((false, true), (Button(Horn).canUsedSkill, Button(Heal).canUsedSkill));
        Assert.True(Castle.curBlood < Castle.blood / 4);
        Assert.Equal((0, 1, 1000), (SkillManager.AdsToday(Heal), SkillManager.AdsToday(Horn), Player.diamond));
    }

    [Theory]
    [InlineData(Supply), InlineData(Heal), InlineData(Moonfall), InlineData(Horn), InlineData(Bees), InlineData(Rockets), InlineData(Comet)]
    public void TwentyAdsADayForEachItem(int id)
    {
        MaxMediationHelper.PaysAtOnce = true;
        for (int i = 0; i < 20; i++) SkillManager.CountAd(id);
        var button = Button(id);
        // The ads were counted behind the button's back; this makes it show them.
        button.UpgradeSkillData();
        Assert.Equal((false, "0"), (button.btnAds.IsInteractable, button.lblRemain.Text));
        button.UsedSkillAds();
        Assert.True(button.canUsedSkill);
        // A new day clears the counts, and the button notices by itself within a frame. The next
        // ad is then number 1 again.
        SplashController.CheckDailyLogin(Clock.Now.AddDays(1));
        Frame();
        Assert.True(button.btnAds.IsInteractable);
        button.UsedSkillAds();
        Assert.Equal((false, 1), (button.canUsedSkill, SkillManager.AdsToday(id)));
    }

    /// <summary>The tank and the barriers are kept until somebody needs them, and there is no end of them.</summary>
    [Fact]
    public void AnAdBringsWhatIsPlacedByHand()
    {
        MaxMediationHelper.PaysAtOnce = true;
        Button(GasTank).UsedSkillAds();
        BarrierButton(2).UsedSkillAds();
        // The ad adds one to the stock, starts no cooldown and is not counted for the day. Barrier
        // 2 is kept in row 102.
        Assert.Equal((1, 1, 0, true), (Owned(GasTank), Owned(102), SkillManager.AdsToday(GasTank), Button(GasTank).canUsedSkill));
    }
}
