namespace Grimhold;

/// <summary>Lets a figure do something now and then, mostly the first of its clips.</summary>
public sealed class TurkeyAnimControl : Component
{
    public Figure _animator;
    public List<string> listAnimations = [];

    protected override void OnEnabled() => Run(Live());

    IEnumerator<Wait> Live()
    {
        while (true)
        {
            yield return Wait.Seconds(Rand.Range(3, 6));
            if (listAnimations.Count == 0) continue;
            _animator.Play(listAnimations[Rand.Range(0, 10) % listAnimations.Count]);
            _animator.Queue(_animator.FirstClip, loop: true);
        }
    }
}
