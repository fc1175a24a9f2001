namespace Grimhold;

/// <summary>The popup with the catalogue of all perks; the player's own stand at their levels.</summary>
public sealed class PopupReSearchSkill : Component
{
    public PerkList perks;

    protected override void OnEnabled() => perks.Show(Perks.All.ConvertAll(perk => Perks.OwnedAs(perk) ?? perk));
}
