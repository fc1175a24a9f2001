namespace Grimhold;

/// <summary>The popup that explains an ally.</summary>
public sealed class PopupAlliesDetailControl : Component
{
    public void SetAlliesData(CharacterModel allies) { }
}
