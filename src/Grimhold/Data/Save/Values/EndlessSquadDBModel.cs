namespace Grimhold;

/// <summary>The squad of the last endless battle.</summary>
public static class EndlessSquadDBModel
{
    const string Key = "endless.squad";

    public static string GetEndlessSquad() => Property.GetText(Key);
    public static void SetEndlessSquad(string endlessSquad) => Property.SetText(Key, endlessSquad);
}
