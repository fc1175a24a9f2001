namespace Grimhold;

/// <summary>The field under the player's finger: while it is held, all heroes shoot there; a tap shoots by itself.</summary>
public class InGameAreaClick : Component
{
    public TouchSkillControl? touchSkillControl;

    [NotCopied] public bool isHoldDown { get; private set; }

    public static InGameAreaClick? GetInstance() => Scene.Single<InGameAreaClick>();

    protected override void OnPointerDown(PointerEvent e) => isHoldDown = true;
    protected override void OnPointerUp(PointerEvent e) => isHoldDown = false;
    protected override void OnPointerClick(PointerEvent e) => touchSkillControl.OrNull()?.OnClickScene(Pointer.World);
    protected override void OnDisabled() => isHoldDown = false;
}
