namespace Grimhold;

sealed class DoublingsReset : DayReset
{
    const int DoublingsADay = 5;

    public override void Run(bool isFirst) => Property.SetInt("x2Remain", DoublingsADay);
}
