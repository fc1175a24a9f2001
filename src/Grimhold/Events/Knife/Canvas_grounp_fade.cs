namespace Grimhold;

/// <summary>A panel of the knife game. One that fades out takes no more presses.</summary>
public sealed class Canvas_grounp_fade : Component
{
    const float fade_time = 0.3141593f;

    Tween fade;

    public void Show(bool isShown)
    {
        var group = Get<CanvasGroup>()!;
        fade.Stop();
        group.TakesPointer = isShown;
        if (!Node.IsOn && !isShown) return;
        if (!Node.IsOn) group.Alpha = 0;
        Node.IsOn = true;
        fade = group.FadeTo(isShown ? 1 : 0, fade_time).Ease(Ease.Linear).Real().Then(() => Node.IsOn = isShown);
    }
}
