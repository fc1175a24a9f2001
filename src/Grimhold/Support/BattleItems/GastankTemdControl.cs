namespace Grimhold;

/// <summary>The preview of the gas tank under the finger.</summary>
public sealed class GastankTemdControl : PlacingGhost
{
    [NotCopied] SkillGastankControl? skillGastankControl;

    public void ShowGasTank(SkillGastankControl skillGastank)
    {
        skillGastankControl = skillGastank;
        Show();
    }

    protected override void Place(Vector2 at) => skillGastankControl.OrNull()?.DropGastank(at);
}
