namespace Grimhold;

/// <summary>Gives a button or toggle a sound of its own; all others click.</summary>
public sealed class ButtonSound : Component
{
    [Names("sound")] public string soundFx = SoundManager.ButtonClick;

    /// <summary>Plays the sound of a control that was pressed, for Control.Sound.</summary>
    public static void Play(Control pressed) =>
        SoundManager.GetInstance().PlaySound(pressed.Get<ButtonSound>()?.soundFx ?? SoundManager.ButtonClick, 1);
}
