namespace Grimhold;

/// <summary>What a feature does when the save's link to an account changes.</summary>
public abstract class AccountChange : Hook
{
    /// <summary>The save goes over to another account, or to none: what belonged to the last one is forgotten.</summary>
    public virtual void Run() { }

    /// <summary>The player has let this machine's save stand, and the server may lack what it was once told.</summary>
    public virtual void OnAccepted() { }

    /// <summary>Another machine's castle gives way to this one, and has left <see cref="LostOrders"/>.</summary>
    public virtual void OnPurchasesFound() { }
}
