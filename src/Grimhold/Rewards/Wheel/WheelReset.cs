namespace Grimhold;

sealed class WheelReset : DayReset
{
    public override void Run(bool isFirst)
    {
        Property.SetInt("FreeSpin", 1);
        Property.SetInt("totalSpinToday", 0);
    }
}
