namespace Grimhold;

/// One to three dots behind a text, as long as something takes.
public sealed class LoadingDots : Component
{
    const float Step = 0.25f;
    static readonly string[] dots = [".", "..", "..."];

    protected override void OnFrame()
    {
        var label = Get<Label>()!;
        label.Text = Texts.Get(label.Term) + dots[(int)(GameTime.Real / Step) % dots.Length];
    }
}
