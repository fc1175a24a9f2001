namespace Grimhold;

/// <summary>Remembers the squad of the last endless battle.</summary>
public static class EndlessSquadDBModel
{
    static readonly Stored<string> squad = Stored.Text("endless.squad");

    public static string GetEndlessSquad() => squad.Value;
    public static void SetEndlessSquad(string endlessSquad) => squad.Value = endlessSquad;
}
