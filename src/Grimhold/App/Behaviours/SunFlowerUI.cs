namespace Grimhold;

/// <summary>A sunflower, which begins to move a little later than the others of its kind and lets suns rise.</summary>
public sealed class SunFlowerUI : Component
{
    const float SunShines = 3;

    public Animator _animator;
    public Node sunObj;

    protected override void OnEnabled()
    {
        _animator.IsOn = false;
        CallLater(Rand.Range(0.2f, 1.5f), Begin);
    }

    protected override void OnDisabled() => CancelCall(Begin);

    void Begin() => _animator.IsOn = true;

    /// <summary>Lets a sun rise, for an animation to call at its moment.</summary>
    public void ShowSunObj()
    {
        var sun = sunObj.Copy(sunObj.Parent);
        sun.IsOn = true;
        sun.Destroy(SunShines);
    }
}
