/*
 * Gives back the day's hunts by zeroing both counters, without saving them itself.
 */
namespace Grimhold;

sealed class BossHuntReset : DayReset
{
    public override void Run(bool isFirst)
    {
        Player.bossHunterDaily = 0;
        Player.numbAdsBossHunter = 0;
    }
}
