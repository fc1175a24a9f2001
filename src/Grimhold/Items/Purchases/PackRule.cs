namespace Grimhold;

/// <summary>
/// What some packs do beyond handing out what the catalogue lists. A feature derives a class from this, in its own folder; it is
/// found by its type. It must need no open screen: a purchase may arrive at the next start.
/// </summary>
public abstract class PackRule
{
    public abstract bool Covers(int packID);

    /// <summary>Tells whether the pack is bought once and kept: the store gives it again to a save that doesn't have it.</summary>
    public virtual bool IsForGood => false;

    /// <summary>
    /// Tells whether a pack that was bought on a day has had its time. In another castle of the player's it gives its rewards, but
    /// <see cref="Grant"/> does not begin its time anew.
    /// </summary>
    public virtual bool IsOver(int packID, DateTime bought) => false;

    /// <summary>Changes or adds to the rewards. Screens ask for this, too, so it writes nothing and draws no lots.</summary>
    public virtual void Fill(Purchase purchase) { }

    /// <summary>
    /// What is no reward: a pass, a time bank, a mark. Once for each order, before the rewards and in one save with them.
    /// </summary>
    public virtual void Grant(Purchase purchase) { }

    /// <summary>Shows what came. True if it has done so; else the usual popup does.</summary>
    public virtual bool Show(Purchase purchase) => false;
}
