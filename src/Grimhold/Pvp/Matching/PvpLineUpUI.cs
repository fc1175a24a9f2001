namespace Grimhold;

/// <summary>One side of the matching screen: its fighters in a row.</summary>
public sealed class PvpLineUpUI : Component
{
    /// <summary>A larger team is drawn smaller.</summary>
    const float CellsThatFit = 5;

    public HeroPvpCell heroCell;

    public void Show(List<(CharacterModel Hero, ItemModel Weapon)> team)
    {
        for (int i = Node.ChildCount - 1; i > 0; i--) Node.Child(i).DestroyNow();
        Node.Scale = new(Math.Min(1, CellsThatFit / team.Count));
        foreach (var (hero, weapon) in team)
        {
            var cell = heroCell.Node.Copy(Node);
            cell.IsOn = true;
            cell.Get<HeroPvpCell>()!.SetPvpHeroData(hero, weapon);
        }
    }
}
