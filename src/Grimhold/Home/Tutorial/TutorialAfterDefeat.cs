namespace Grimhold;

/// <summary>
/// The lesson on the battle item or barrier that would have helped in the last try. It comes once there are enough enemies for it, or after
/// a while with those who are there: some stages never have so many at once.
/// </summary>
public sealed class TutorialAfterDefeat : BattleHint
{
    const int Crowd = 5;
    const float Patience = 20;

    /// <summary>The place on the street to which the hand drags a barrier.</summary>
    public Node street;

    static BattleItemButton? Item
    {
        get
        {
            int row = DefeatLessons.GetInstance().Shown.ID;
            return InGameSkillManager.GetInstance()?.listSkill.Find(item => item.skillID == row && item.canUsedSkill)
                ?? (BattleItemButton?)InGameSupportManager.GetInstance()?.listBarrier.Find(item => item.skillID == row && !item.IsLocked);
        }
    }

    public override bool CanBegin =>
        base.CanBegin && ListEnemyOnRange.instance?.listEnemy.Count >= (Battle?.timePlay > Patience ? 1 : Crowd);
    protected override Node? Target => Item is { } item ? BattleDrawer.WayTo(item.Node) : null;
    protected override Tip Advice =>
        Item is BarrierInGameUI ? base.Advice with { Hint = "hold_move", DragTo = street } : base.Advice with { Hint = "click" };

    /// <summary>Counts a press on the item, not one on the arrow of the drawer in which it lies.</summary>
    protected override void OnPressed()
    {
        if (Item is not { Node.IsActive: false }) base.OnPressed();
    }
}
