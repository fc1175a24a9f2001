namespace Grimhold;

/// <summary>The profile popup.</summary>
public sealed class ProfileController : Component
{
    /// <summary>Begins to sign in.</summary>
    public void loginWithFBAction() { }
}
