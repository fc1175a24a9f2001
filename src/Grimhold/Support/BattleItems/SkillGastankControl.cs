namespace Grimhold;

/// The gas tank's button: dragged onto the street. Who has none buys one first.
public sealed class SkillGastankControl : SkillControl
{
    /// Templates: what follows the finger, and what falls.
    public GastankTemdControl gastankTemdControl;
    public GasTankControl gasTankControl;

    [NotCopied] GastankTemdControl? ghost;

    protected override bool IsDragged => true;

    public override void UsedSkill()
    {
        if (!canUsedSkill || !IsBattleOn) return;
        if (_skillItemDBModel.numb < 1)
        {
            if (!CanPay()) return;
            Pay();
            AddOwned(1);
        }
        (ghost = ghost.OrNull() ?? gastankTemdControl.Copy()).ShowGasTank(this);
    }

    public void DropGastank(Vector2 postion)
    {
        if (_skillItemDBModel.numb < 1) return;
        AddOwned(-1);
        StartCoolDown();
        UpgradeSkillData();
        Pool.Find("IngameItems")?.Take(gasTankControl, postion).DropGasTank(postion, Data.startNumbAttack);
    }

    /// Brings one to keep.
    protected override void EndVideoAds() => AddOwned(1);
}
