namespace Grimhold;

/// <summary>A figure on show fights a while and rests a while.</summary>
public sealed class HeroMaskPreview : Component
{
    const float Turn = 5;

    public Figure heroskeleton;
    public string meleeAnim = "attack", weaponAnim = "idle";

    int numbAction;

    protected override void OnEnabled() => Run(Preview());

    IEnumerator<Wait> Preview()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Turn);
            heroskeleton.Play(++numbAction % 2 == 1 ? meleeAnim : weaponAnim, loop: true);
        }
    }
}
