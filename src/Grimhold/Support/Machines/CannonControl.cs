namespace Grimhold;

/// <summary>What is seen only if the player owns a cannon, and does not fight: the stand under a gun.</summary>
public sealed class CannonControl : Component
{
    public int cannonID;

    protected override void OnEnabled()
    {
        if (CannonManager.GetInstance().GetCannonWithID(cannonID) is not { isUnlock: true }) Node.IsOn = false;
    }
}
