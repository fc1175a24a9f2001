namespace Grimhold;

/// <summary>Starts of countdowns by the device's clock, under keys of the callers' choice.</summary>
public static class TimeCounterDBAssets
{
    public static string GetDateCounter(string dbKeys) => Property.GetText(dbKeys, Clock.Write(Clock.Device), keep: true);
    public static void SetTimeCounterDate(string _value, string dbKeys) => Property.SetText(dbKeys, _value);
}
