namespace Grimhold;

sealed class BossHuntReset : DayReset
{
    public override void Run(bool isFirst) => (Player.bossHunterDaily, Player.numbAdsBossHunter) = (0, 0);
}
