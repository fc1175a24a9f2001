namespace Grimhold;

sealed class BossTicketsReset : DayReset
{
    const int Few = 4, Fresh = 5;

    public override void Run(bool isFirst)
    {
        int held = BossTicketDBAssetData.GetBossTicket();
        BossTicketDBAssetData.SetBossTicket(held + ZombieSubscriptionManager.GetInstance().GetBossTicketBonus() + (held <= Few ? Fresh : 0));
    }
}
