namespace Grimhold;

/// <summary>
/// A tab that steps out of its row and changes its colours while it is the chosen one. Each of its three parts may be missing.
/// Where a layout places the toggle, this stands on a node below it.
/// </summary>
public sealed class TabarToggle : Component
{
    const float Seconds = 0.25f;

    public Label? title;
    public Image? img, Select;
    public Color _bgActiveColor = Color.White, _bgInactiveColor = Color.White;
    public Color _iconActiveColor = Color.White, _iconInactiveColor = Color.White;
    public Color _textActiveColor = Color.White, _textInactiveColor = Color.White;
    public float MoveY = -10;

    float restY;
    Tween moving;

    protected override void OnStarted()
    {
        var toggle = Node.GetAbove<Toggle>()!;
        restY = Node.Position.Y;
        Show(toggle.Value);
        toggle.Changed += Show;
    }

    void Show(bool isChosen)
    {
        title?.Tint = isChosen ? _textActiveColor : _textInactiveColor;
        img?.Tint = isChosen ? _iconActiveColor : _iconInactiveColor;
        Select?.Tint = isChosen ? _bgActiveColor : _bgInactiveColor;
        moving.Stop();
        moving = Node.MoveToY(isChosen ? restY + MoveY : restY, Seconds);
    }
}
