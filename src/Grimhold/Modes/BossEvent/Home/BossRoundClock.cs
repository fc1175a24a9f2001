using static Grimhold.BossEventServerModel.Status;

namespace Grimhold;

/// <summary>The clock that tells when the round begins or ends. When that moment comes, it asks the server for news.</summary>
public sealed class BossRoundClock : Component
{
    public Label lblStatus;
    public Countdown lblTimeCounter;

    public void Show()
    {
        var record = BossEventServerControl.GetInstance().bossEventServerModel;
        lblStatus.Node.IsOn = record is not null;
        lblTimeCounter.Node.IsOn = record is { status: not Over };
        if (record is null) return;
        lblStatus.Term = record.status switch { Coming => "start_on", Running => "end_in", _ => "event_end" };
        if (record.status != Over) lblTimeCounter.To(record.status == Coming ? record.Start : record.End);
    }

    public void TimeIsUp()
    {
        var server = BossEventServerControl.GetInstance();
        server.Changed.RaiseLater();
        server.ReloadDataFromServer();
    }
}
