namespace Grimhold;

/// <summary>The row of one side's fighters on the matching screen.</summary>
public sealed class PvpLineUpUI : Component
{
    /// <summary>How many cells fit: a larger team is drawn smaller.</summary>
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
