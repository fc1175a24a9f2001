namespace Grimhold.Tests;

/// <summary>Tests of the services that a desktop has not, with their stand-ins, and of the tuning.</summary>
public class FacadeTests : AccountTest
{
    [Theory]
    [InlineData("""{"campaign":"Summer_CPP_Video"}""", 1, "RegisterDevice")]
    [InlineData("""{"campaign":"x_ROAS_y"}""", 1, "RegisterDevice")]
    [InlineData("""{"campaign":"cpp_only"}""", 3, "RegisterDevice")]
    [InlineData("""{"af_referrer_uid":"0123456789abcdef","QuorlAction":"profile"}""", 2, "PostbackInviteUser")]
    [InlineData("nonsense", 3, "")]
    public void TheWayIntoTheGameDecidesTheGroupAndTheServerIsTold(string data, int group, string told)
    {
        ComeHome("1 2");
        // Coming home may ask the server too, so the list is emptied to leave what the install
        // data causes.
        asked.Clear();
        Do($"install {data}", "wait 0.2");
        Assert.Equal((group, told), (GamePlayerRefUtil.getUserGroup(), string.Join(' ', asked)));
        Assert.Equal(told == "PostbackInviteUser" ? 1 : 0, Prefs.GetInt("QuorlInvite"));
        Assert.Equal(told != "", log.Exists(line => line.EndsWith("==>Success")));
    }

    [Fact]
    public void TheSocialFacadeSignsInOnceAndFetchesNameAndPictures()
    {
        GameHost.Boot();
        var facade = FacebookController.THIS;
        facade.CallFBLogin();
        Assert.StartsWith("Error Response:", facade.LastResponse);

        Do("social cancel");
        var network = (SocialStandIn)Platform.Now.Social!;
        facade.CallFBLogin();
        // Share comes while the login is still pending and must not ask a second time: one request
        // is recorded.
        facade.Share();
        Play(1);
        Assert.Equal(["public_profile email user_friends"], network.askedFor);
        Assert.Equal(("Cancelled - Check log for details", 0), (facade.Status, Prefs.GetInt("Facebook_Logged")));

        Do("social ok");
        // Two friends with the same userID leave one in Friends. The first Share below has to log
        // in by itself, the second finds that done, so askedFor ends at 2 with the cancelled one.
        // Name, id and the logged mark outlast the logout.
        facade.AddFriend(new() { userID = "a", FacebookID = "1002" });
        facade.AddFriend(new() { userID = "a", FacebookID = "1003" });
        facade.Share();
        Play(0.2);
        facade.GetFriendsPicture();
        facade.Share();
        Play(0.2);
        facade.CallFBLogout();
        Assert.Equal(("Robin", "1001", 1, 2), (facade.userName, facade.userID, Prefs.GetInt("Facebook_Logged"), network.askedFor.Count));
        Assert.Equal(("portraits/russet", "portraits/cogwin"), (facade.profilePic!.Name, facade.Friends.Single().picture!.Name));
    }

    [Theory]
    [InlineData("btnLinkFb", "login_facebook")]
    [InlineData("btnLinkGoogle", "login_google")]
    public void ASocialLinkIsAnAccountOfItsOwnAndIsRenewedAsThat(string button, string report)
    {
        ComeHome("3 5");
        Do("tap btnProfile", "wait 0.5", $"expect not {button}", "key back", "wait 0.5", "social cancel", "tap btnProfile", "wait 0.5",
            $"tap {button}", "wait 0.5");
        Assert.Equal((false, "PopupSystemProfile"), (IsLinked, OpenPopups()));
        Do("social ok", $"tap {button}", "wait until lblHeroName Robin Lantern", $"expect event {report}");
        Settle();
        var account = SaveGameController.PlayerSave.UserId;
        // The session key is replaced by a wrong one, so the save that follows has to renew the
        // session. It does so by the social account: SynFacebookServlet is asked twice, once to
        // link and once to renew, and the user id stays.
        SaveGameController.PlayerSave.SessionKey = new('0', 32);
        SaveGameVelmoraManager.Instance.OverWriteAction();
        Settle();
        Assert.Equal((true, account), (IsLinked, SaveGameController.PlayerSave.UserId));
        Assert.Equal(2, asked.Count(request => request == "SynFacebookServlet"));
    }

    [Fact]
    public void TheTuningFileIsTheAnswerAtTheStartAndABadOneLeavesTheLast()
    {
        File.WriteAllText(DataFolder.PathOf("tuning.json"),
            """{ "bannerAds": true, "replayValue": 1.5, "AdsSwitch": 2, "bossHunterEnable": 2, "NumbLuckySpinByZone": "1#2" }""");
        GameHost.Boot();
        Prefs.Finish();
        // This text is no whole JSON, so the values below must come from the start before. The
        // same 2 turns adsSwitch on but leaves bossHunterEnable off, "1#2" becomes a list of two
        // numbers, and spendUserSaleOff, which the file did not name, is true.
        File.WriteAllText(DataFolder.PathOf("tuning.json"), "[");
        Restart();
        Assert.Equal((true, 1.5f, true, false, true),
            (Remote.bannerAds, Remote.replayValue, Remote.adsSwitch, Remote.bossHunterEnable, Remote.spendUserSaleOff));
        Assert.Equal([1, 2], Remote.listNumbLuckySpinByZone);
    }

    /// <summary>
    /// The first row meets the conditions; the others change one of them each, the stage, the
    /// tuning or removeAds, and that alone keeps the banner away.
    /// </summary>
    [Theory]
    [InlineData("1 8", 1, 0, true)]
    [InlineData("1 7", 1, 0, false)]
    [InlineData("1 8", 0, 0, false)]
    [InlineData("1 8", 1, 1, false)]
    public void TheBannerHasItsConditionsAndGoesWithTheBattle(string stage, int bannerAds, int removeAds, bool shows)
    {
        Do($"stage {stage}", $"tune bannerAds {bannerAds}");
        Player.removeAds = removeAds;
        Play(1.2);
        Assert.Equal((shows, shows), (Scene.Find("AdBanner") is not null, Scene.Find("bannerObj") is not null));
        if (shows) Assert.True(Widget("btnPause").Box!.WorldRect.Top <= Widget("bannerObj").Box!.WorldRect.Bottom);
        Do("scene HomeScene2", "wait 0.1", "expect not AdBanner");
    }
}
