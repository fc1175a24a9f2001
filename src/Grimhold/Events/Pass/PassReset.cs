namespace Grimhold;

sealed class PassReset : DayReset
{
    public override void Run(bool isFirst) => Prefs.SetInt("LunarNewDay", 1);
}
