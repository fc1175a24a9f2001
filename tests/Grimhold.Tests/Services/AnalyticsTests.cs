/*
 * Sends events through the report manager and checks how their values are written to the file,
 * that sending allocates nothing without a service, and that a failing service is logged once and
 * throws nothing.
 */
namespace Grimhold.Tests;

public class AnalyticsTests() : GameTest(boot: false)
{
    static FireBaseReportManager Report => FireBaseReportManager.GetInstance();

    [Fact]
    public void TheFileKeepsTextsWholeNumbersAndFractionsApart()
    {
        File.WriteAllText(DataFolder.PathOf("services.json"), """{ "analyticsFile": "events.jsonl" }""");
        GameHost.Boot();
        (Player.zoneID, Player.stageID) = (4, 7);
        // Deleted after the boot, so that the file holds just the four reports below.
        File.Delete(DataFolder.PathOf("events.jsonl"));
        Report.EarnCash(CurrencySource.Airdrop, 30);
        Report.LevelWinFirstTime(12, 3, "Campaign");
        Report.WinPVP();
        Report.SetUserEndlessProperty("8");
        // Lines are compared from behind their first comma. An amount of 30 is written as 30.0, a
        // level of 12 as 12, and zone 4 with stage 7 as the text "37".
        Assert.Equal(
        [
            """ "event":"earn_cash","parameters":{"source":"Airdrop","amount":30.0}} """,
            """ "event":"level_win_first_time","parameters":{"level":12,"total_match":3,"mode":"Campaign"}} """,
            """ "event":"WinPVP","parameters":{"level":"37"}} """,
            """ "property":"endless","parameters":{"value":"8"}} """
        ], File.ReadLines(DataFolder.PathOf("events.jsonl")).Select(line => $" {line[(line.IndexOf(',') + 1)..]} "));
    }

    [Fact]
    public void WithoutAServiceAnEventLeavesNoGarbageAndAFailingOneHarmsNobody()
    {
        // The first round takes the allocations that happen once, such as those of compiling, so
        // that the second measures the sending alone.
        Send();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Send();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        Platform.Now.Analytics = new AnalyticsFile(home); // a folder
        Send();
        Assert.Single(log, line => line.StartsWith("analytics are lost"));

        static void Send()
        {
            Report.EarnGold(CurrencySource.EndLess, 2.5);
            Report.AdsShow(AdsSource.Item_Ingame);
            Report.LevelWinFirstTime(12, 3, "Campaign");
        }
    }
}
