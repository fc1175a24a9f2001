/*
 * Sets the doublings left back to the daily number, so unused ones never add up.
 */
namespace Grimhold;

sealed class DoublingsReset : DayReset
{
    public override void Run(bool isFirst) => PopupWinController.DoublesLeft.Value = PopupWinController.DoublesADay;
}
