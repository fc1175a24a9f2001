/*
 * Fills in what EventPass leaves open: the definitions, the database row and the wait for ticket
 * boxes. The base calls Read while it holds no record, and Blank if that finds none. Its Delay
 * raises RawDelay's answer to at least LeastDelay.
 */
namespace Grimhold;

/// <summary>The event of the lunar new year: the plain pass, without levels, tiers and candles.</summary>
public sealed class LunarNewYearEventManager() : EventPass(Definitions.Get<BattlePassAssetData>("BattlePassAssetDataLunar"))
{
    public const int GoldenPack = 4007;
    const int DelayBeyond = 120, MostBeyond = 15;

    public static LunarNewYearEventManager GetInstance() => Seasons.GetInstance().Lunar;

    public override int PackID => GoldenPack;
    /// <summary>
    /// The base asks only for IsShown, which can outlast the run.
    /// </summary>
    public override bool SellsGold => IsRunning && base.SellsGold;
    public override bool CatchesBoxes => GetEventDataMode().vipLevel == 1;
    protected override int Status => IsRunning ? 0 : 1;

    public override Sprite? Icon => Sprites.Get("ui/event_lunar");
    public override Node BattleWidget => Templates.Get("LunarHud");
    public override (double, double, string) Progress => (Points, Length, $"{Points}");
    public override void Open() => Main.ShowPopupLunarEventDetail();

    protected override double RawDelay(int ticketsToday, double secondsSinceLast)
    {
        var (allowance, delay) = CatchesBoxes ? (20, 180) : (GameConstant.dailyLunarTicket, 300);
        // With boxes caught, 23 tickets today make 180 + 3 * 120 = 540 seconds, less those passed;
        // from 35 tickets on the sum stays at 1980.
        return delay + Math.Clamp(ticketsToday - allowance, 0, MostBeyond) * DelayBeyond - secondsSinceLast;
    }

    protected override IPassRecord? Read() => Db.First<LunarEventDBModel>();
    protected override IPassRecord Blank() => new LunarEventDBModel();
    protected override void Write(IPassRecord row) => Db.Save((LunarEventDBModel)row);
    protected override void Delete(IPassRecord row) => Db.Delete((LunarEventDBModel)row);
}
