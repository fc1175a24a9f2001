namespace Grimhold;

/// <summary>The countdown to the first shot, while both teams size each other up.</summary>
public sealed class PvpCountdownUI : Component
{
    const float Step = 1.1f;

    public Label lblCount;
    public Animator animator;

    protected override void OnEnabled() => Run(Count());

    IEnumerator<Wait> Count()
    {
        for (int left = 3; left >= 0; left--)
        {
            lblCount.Text = left > 0 ? $"{left}" : Texts.Get("pvp_fight");
            animator.Play("DuelCount");
            SoundManager.GetInstance().PlaySound(left > 0 ? "countdown" : "countdown_end", 1);
            yield return Wait.Seconds(Step);
        }
    }
}
