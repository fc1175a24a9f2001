namespace Grimhold;

/// Gives a button or toggle a sound of its own; all others click.
public sealed class ButtonSound : Component
{
    [Names("sound")] public string soundFx = SoundManager.ButtonClick;

    /// For Control.Sound.
    public static void Play(Control pressed) =>
        SoundManager.GetInstance().PlaySound(pressed.Get<ButtonSound>()?.soundFx ?? SoundManager.ButtonClick, 1);
}
