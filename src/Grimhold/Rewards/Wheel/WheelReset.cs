namespace Grimhold;

sealed class WheelReset : DayReset
{
    public override void Run(bool isFirst)
    {
        Prefs.SetInt("FreeSpin", 1);
        Prefs.SetInt("totalSpinToday", 0);
    }
}
