namespace Grimhold;

/// <summary>The button of the gas tank, which is dragged onto the street. Who has none buys one first.</summary>
public sealed class SkillGastankControl : SkillControl
{
    /// <summary>The templates of what follows the finger, and of what falls.</summary>
    public GastankTemdControl gastankTemdControl;
    public GasTankControl gasTankControl;

    [NotCopied] GastankTemdControl? ghost;

    protected override bool IsDragged => true;

    protected override void Use()
    {
        if (_skillItemDBModel.numb < 1)
        {
            if (!TryPay()) return;
            AddOwned(1);
        }
        (ghost = ghost.OrNull() ?? gastankTemdControl.Copy()).ShowGasTank(this);
    }

    public void DropGastank(Vector2 at)
    {
        if (_skillItemDBModel.numb < 1) return;
        AddOwned(-1);
        IsUsed = true;
        StartCoolDown();
        UpgradeSkillData();
        Pool.Find("IngameItems")?.Take(gasTankControl, at).DropGasTank(at, Data.startNumbAttack);
    }

    /// <summary>Gives the player one to keep.</summary>
    protected override void EndVideoAds() => AddOwned(1);
}
