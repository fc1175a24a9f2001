namespace Grimhold;

/// The profile popup.
public sealed class ProfileController : Component
{
    /// Begins to sign in.
    public void loginWithFBAction() { }
}
