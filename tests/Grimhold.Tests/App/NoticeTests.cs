/*
 * Plays through the notices that lie over the game: a toast, the question for a rating, the
 * battery saver, the display of gained money and rewarded ads. Each test opens one through Main,
 * PopupManager or MaxMediationHelper, lets time run with Play or Frame, and reads the result from
 * the scene, Prefs, Device or a counter. How long is played matters, because several checks look
 * at a state halfway, before a text has counted up or an ad has paid.
 */
namespace Grimhold.Tests;

public class NoticeTests : AppTest
{
    [Fact]
    public void AToastComesAndGoesInAPauseAndTakesNoPress()
    {
        // Game time stands still from here on, so the toast can only come and go by a clock that
        // the pause doesn't stop.
        GameTime.Scale = 0;
        Main.ShowPopupQuitGame();
        Main.ShowAlertAutoHide("Saved");
        Play(0.5);
        Assert.Equal("Saved", Scene.Single<AlertAutoHideControl>()!.lblContent.Text);
        // The toast is still up during this tap. That the quit question closes shows that the
        // press went through to it.
        Pointer.Tap(Scene.Find("btnNo")!);
        Play(1);
        Assert.Equal("", OpenPopups());
        Assert.Null(Scene.Single<AlertAutoHideControl>());
    }

    [Theory]
    [InlineData(1, "red", null), InlineData(3, "red", null), InlineData(4, "orange", null),
        InlineData(5, "orange", "https://store.example.org/")]
    public void OnlyTheBestRatingLeadsToTheStore(int stars, string colour, string? page)
    {
        Definitions.Get<Addresses>().storePage = "https://store.example.org/";
        Main.ShowPopupRate();
        Play(0.3);
        // Stars count from 1 and the array from 0: for 3 stars imgStar[2] is tapped, and then
        // three stars have to be lit.
        Pointer.Tap(Scene.Single<PopupRateGame>()!.imgStar[stars - 1].Node);
        Play(0.1);
        Assert.Equal(stars, Scene.Single<PopupRateGame>()!.imgStar.Count(star => star.Node.Find("lit")!.IsOn));
        Assert.StartsWith($"<color=\"{colour}\">", Scene.Single<PopupRateGame>()!.lblAllert.Text);
        Pointer.Tap(Scene.Find("btnRate")!);
        Play(0.3);
        // Only five stars open a page, four leave LastPage null. The rating is remembered and the
        // alert follows in either case.
        Assert.Equal((page, 1, "PopupSystemsAlert"), (Device.LastPage, Prefs.GetInt("isShowRating"), OpenPopups()));
    }

    [Theory, InlineData("tap btnLater"), InlineData("key back")]
    public void WhoClosesTheQuestionForARatingHearsItAgainAfterWeeks(string way)
    {
        ProgressCommand.Make("7 5");
        Assert.True(IsAsked());
        Main.ShowPopupRate();
        Do("wait 0.5", way, "wait 0.5");
        Assert.Equal(("", 0, false), (OpenPopups(), Prefs.GetInt("isShowRating"), IsAsked()));
        StartAgain(Clock.Now.AddDays(1));
        Assert.False(IsAsked());
        // One day later the question still rests. Moving the stored day number on by twenty makes
        // it due without playing those days.
        Property.SetInt("days.number", Days.Number + 20);
        Assert.True(IsAsked());

        static bool IsAsked()
        {
            // Both values are set before each look, so that a new day or a restart that changes
            // them can't decide the answer.
            LoginDBAccess.SetLoginClaim(false);
            Prefs.SetInt("player_happy", 1);
            return new RatingQuestion().IsDue;
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void TheBatterySaverGivesBackSoundAndSightHoweverItEnds(bool byTap)
    {
        Scene.Add(new Node("camera")).Add<Camera>();
        var saver = PopupManager.Open("PopupSaveBattery");
        Play(0.1);
        Assert.Equal((0, 0, true), (Sounds.EffectsVolume, Sounds.MusicVolume, !Camera.Main!.Draws));
        Remote.bannerAds = true;
        Assert.Null(Scene.Find("AdBanner"));
        // The banner is missing after 0.1 seconds and has to be there after about 31.
        Play(31, rate: 10);
        Assert.NotNull(Scene.Find("AdBanner"));
        // Destroying the manager's node goes past the tap, so sound, camera and banner must be put
        // right by the popup's end, whatever causes it.
        if (byTap) Pointer.Tap(Screen.Size / 2);
        else PopupManager.Instance.Node.Destroy();
        Play(0.1);
        Assert.Equal((1, 1, false, true), (Sounds.EffectsVolume, Sounds.MusicVolume, !Camera.Main!.Draws, saver.IsGone));
        Assert.Null(Scene.Find("AdBanner"));
    }

    [Fact]
    public void GainedMoneyCountsUpOneAfterTheOther()
    {
        Main.ShowPopupAddMoney(1000, 50, 0, 0, 0, "");
        var shown = Scene.Single<PopupAddMoneyUI>()!;
        Play(0.3);
        // The coins are still counting and the gems wait for them. Kinds with an amount of 0 stay
        // switched off.
        Assert.Equal(("", false, false), (shown.gems.Text, shown.scrap.Node.IsActive, shown.lblVips.Node.IsActive));
        Assert.NotEqual("+1K", shown.coins.Text);
        Play(0.7);
        Assert.Equal(("+1K", "+50"), (shown.coins.Text, shown.gems.Text));
        Main.ShowPopupAddBossTicket(5);
        Frame();
        Assert.Equal("+5", Scene.All<PopupAddMoneyUI>()[^1].bossTicket.Text);
    }

    // ---------------------------------------------------------------- ads

    [Fact]
    public void AnAdPaysOnceWhenItWasSeenToItsEnd()
    {
        _ = Main; // who hears the back key
        int paid = 0;
        MaxMediationHelper.ShowRewaredAd(AdsSource.City_Tax, () => paid++);
        Frame();
        Assert.Equal((0f, false), (GameTime.Scale, MaxMediationHelper.IsRewardedReady()));
        // Nothing is paid after 4.8 seconds with the picture still open; by 6.8 seconds it has
        // paid once and time runs again.
        Play(4.8);
        Assert.Equal((0, "PopupAdPicture"), (paid, OpenPopups()));
        Play(2);
        Assert.Equal((1, "", 1f), (paid, OpenPopups(), GameTime.Scale));

        // The second ad is broken off after 2 seconds, so the count stays at 1 however long is
        // played afterwards.
        MaxMediationHelper.ShowRewaredAd(AdsSource.City_Tax, () => paid++);
        Play(2);
        PressBack();
        Play(5);
        Assert.Equal((1, ""), (paid, OpenPopups()));
    }

    [Fact]
    public void WhoWantsNoPicturesIsPaidAtOnce()
    {
        int paid = 0;
        MaxMediationHelper.PaysAtOnce = true;
        // No frame is played before the check: the reward has to be paid within this call.
        MaxMediationHelper.ShowRewaredAd(AdsSource.City_Tax, () => paid++);
        Assert.False(MaxMediationHelper.ShowInterstitialAd());
        Assert.Equal((1, ""), (paid, OpenPopups()));
    }
}
