/*
 * Hands the measured absence to OfflineCoins, which keeps the longest one unclaimed.
 */
namespace Grimhold;

sealed class AbsenceStep : StartStep
{
    public override void Run() => OfflineCoins.NoteAbsence(PassedTime.GetInstance().Absence);
}
