namespace Grimhold.Tests;

/// <summary>Base of tests with a player who has come far enough for the year's events, on a day of the test's choice.</summary>
public abstract class SeasonTest : GameTest
{
    protected const string Birthday = "2026-06-16 12:00", Lanterns = "2027-02-03 12:00";

    protected static EventDataManager Anniversary => EventDataManager.GetInstance();
    protected static LunarNewYearEventManager Lunar => LunarNewYearEventManager.GetInstance();

    protected static void On(string moment)
    {
        Clock.Set(DateTime.Parse(moment, System.Globalization.CultureInfo.InvariantCulture));
        Days.GetInstance().Watch();
    }

    protected void AtHome(string moment)
    {
        On(moment);
        Do("progress 7 5", "wait 1"); // until the game has noticed the new day
    }

    protected void OpenPage() => Do("tap btnSeason", "wait 0.4");
}
