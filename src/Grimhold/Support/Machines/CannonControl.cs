namespace Grimhold;

/// <summary>Shows something only if the player owns a cannon: the stand under a gun, which does not fight.</summary>
public sealed class CannonControl : Component
{
    public int cannonID;

    protected override void OnEnabled()
    {
        if (CannonManager.GetInstance().GetCannonWithID(cannonID) is not { isUnlock: true }) Node.IsOn = false;
    }
}
