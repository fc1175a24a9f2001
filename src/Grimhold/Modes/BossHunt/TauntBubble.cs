namespace Grimhold;

/// <summary>A speech bubble that unfolds in height. Its lines have faces in them.</summary>
public sealed class TauntBubble : Component
{
    const float Grows = 0.2f, Shrinks = 0.1f;
    static readonly Vector2 flat = new(1, 0);

    public Label lblChat;

    public void Say([Names("term")] string line)
    {
        lblChat.Term = line;
        Node.IsOn = true;
        Node.StopTweens();
        Node.Scale = flat;
        Node.ScaleTo(1, Grows).Real();
    }

    public void Hide()
    {
        if (!Node.IsActive) return;
        Node.StopTweens();
        Node.ScaleTo(flat, Shrinks).Real().Then(() => Node.IsOn = false);
    }
}
