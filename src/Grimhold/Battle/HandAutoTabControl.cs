namespace Grimhold;

/// <summary>One hand that taps the street where it stands, for as long as it is there.</summary>
public sealed class HandAutoTabControl : Component
{
    const float Beat = 0.2f;

    /// <summary>The kind of the hand, which decides what its shots do: see TouchSkillControl.OnAutoClickScene.</summary>
    public int autoID;
    /// <summary>
    /// The glove, whose finger tip is at this node. It lifts the finger after each tap and has it down again for the next.
    /// </summary>
    public Animator glove;

    protected override void OnEnabled() => Run(ClickAttack());

    IEnumerator<Wait> ClickAttack()
    {
        var touch = Scene.Single<TouchSkillControl>();
        while (true)
        {
            yield return Wait.Seconds(Beat);
            if (Battle is { gameStatus: GameStatus.Play }) glove.Play("HandTaps");
            touch?.OnAutoClickScene(glove.Node.WorldPosition, autoID);
        }
    }
}
