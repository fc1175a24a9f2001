namespace Grimhold;

/// The popup that explains an ally.
public sealed class PopupAlliesDetailControl : Component
{
    public void SetAlliesData(CharacterModel allies) { }
}
