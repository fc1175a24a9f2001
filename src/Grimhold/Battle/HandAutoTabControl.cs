namespace Grimhold;

/// <summary>One hand that taps the street where it stands, for as long as it is there.</summary>
public sealed class HandAutoTabControl : Component
{
    const float Beat = 0.2f;

    /// <summary>What it shoots: see TouchSkillControl.OnAutoClickScene.</summary>
    public int autoID;
    /// <summary>At the finger tip. It lifts the finger after each tap and has it down again for the next.</summary>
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
