namespace Grimhold;

/// <summary>From the zone in which the boss event opens, home asks for its round and sends the damage that waits.</summary>
sealed class BossRoundStep : HomeStep
{
    const int FromZone = 6;

    public override void Run()
    {
        if (Player.zoneID >= FromZone) BossEventServerControl.GetInstance().ReloadDataFromServer();
    }
}
