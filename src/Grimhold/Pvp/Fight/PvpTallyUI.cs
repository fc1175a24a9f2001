namespace Grimhold;

/// <summary>The table of a team's fighters, a row each.</summary>
public sealed class PvpTallyUI : Component
{
    /// <summary>How many rows fit: a larger team has slim ones, and if there are too many of these, they are drawn smaller.</summary>
    const float RowsThatFit = 4, SlimRowsThatFit = 7;

    public PvpTallyRow row, slimRow;

    public void Show(Dictionary<int, HeroPvpInGameControl> team)
    {
        Node.Scale = new(Math.Min(1, SlimRowsThatFit / team.Count));
        var sample = team.Count > RowsThatFit ? slimRow : row;
        foreach (var (_, fighter) in team.OrderBy(place => place.Key)) sample.Node.Copy(Node).Get<PvpTallyRow>()!.Follow(fighter);
    }
}
