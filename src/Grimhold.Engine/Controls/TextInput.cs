namespace Grimhold.Engine;

public sealed class TextInput : Control
{
    internal void FocusChanged() { }
    internal void Take(RawInput e) { }
    protected internal override void OnPointerClick(PointerEvent e) { }
}
