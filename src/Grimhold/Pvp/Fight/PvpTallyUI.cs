namespace Grimhold;

/// <summary>The table of a team's fighters, a row each.</summary>
public sealed class PvpTallyUI : Component
{
    /// <summary>How many rows fit: a larger team has slim ones, and if there are too many of these, they are drawn smaller.</summary>
    const float RowsThatFit = 4, SlimRowsThatFit = 7;

    public PvpTallyRow row, slimRow;

    /// <param name="team">The fighters by their slots.</param>
    /// <param name="largest">How many fighters the larger team has: rows of both are alike.</param>
    public void Show(Dictionary<int, HeroPvpInGameControl> team, int largest)
    {
        Node.Scale = new(Math.Min(1, SlimRowsThatFit / largest));
        var sample = largest > RowsThatFit ? slimRow : row;
        foreach (var (_, fighter) in team.OrderBy(place => place.Key)) sample.Node.Copy(Node).Get<PvpTallyRow>()!.Follow(fighter);
    }
}
