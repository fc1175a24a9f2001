namespace Grimhold;

/// <summary>The table of a team's fighters, a row each.</summary>
public sealed class PvpTallyUI : Component
{
    /// <summary>How many rows fit: a larger team is drawn smaller.</summary>
    const float RowsThatFit = 4;

    public PvpTallyRow row;

    public void Show(Dictionary<int, HeroPvpInGameControl> team)
    {
        Node.Scale = new(Math.Min(1, RowsThatFit / team.Count));
        foreach (var (_, fighter) in team.OrderBy(place => place.Key)) row.Node.Copy(Node).Get<PvpTallyRow>()!.Follow(fighter);
    }
}
