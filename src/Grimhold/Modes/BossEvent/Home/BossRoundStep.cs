namespace Grimhold;

/// <summary>Asks for the event's round and sends the damage that waits, from the zone in which the boss event opens.</summary>
sealed class BossRoundStep : HomeStep
{
    const int FromZone = 6;

    public override void Run()
    {
        if (Player.zoneID >= FromZone) BossEventServerControl.GetInstance().ReloadDataFromServer();
    }
}
