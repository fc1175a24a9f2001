/*
 * Plays rewarded ads that succeed, fail, are missing or are closed early, and checks which
 * callback the asker hears and which events are recorded.
 */
namespace Grimhold.Tests;

public class AdTests() : AppTest(boot: true)
{
    [Theory]
    [InlineData("ok", false, "reward", "ads_show, ads_viewed source=pvpenergy")]
    [InlineData("ok", true, "missed", "ads_show")]
    [InlineData("fail", false, "missed", "ads_show")]
    [InlineData("none", false, "missed", "ads_not_available")]
    public void TheAskerHearsOnceHowItEndedAndNothingOfTheNextAd(string mood, bool closesEarly, string heard, string events)
    {
        var answers = new List<string>();
        Do($"ads {mood}");
        MaxMediationHelper.ShowRewaredAd(AdsSource.PVPEnergy, () => answers.Add("reward"), () => answers.Add("missed"));
        Play(1);
        if (closesEarly) Main.CloseCurrentPopup();
        Play(5);
        Assert.Equal(events, string.Join(", ", EventRecord.Keep().Lines));

        // A second ad with an answer of its own shows that the first asker has been let go: the
        // list must end with two entries, such as reward and other.
        Do("ads ok");
        MaxMediationHelper.ShowRewaredAd(AdsSource.City_Tax, () => answers.Add("other"));
        Play(6);
        Assert.Equal([heard, "other"], answers);
    }
}
