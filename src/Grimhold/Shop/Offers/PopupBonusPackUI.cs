namespace Grimhold;

/// The popups of packs that are offered, not looked for.
public sealed class PopupBonusPackUI : Component
{
    public void SetBonusPackData(InAppModel pack) { }

    /// A pack of the series, by how many were opened.
    public void SetBonusPack(int numbBonusPackOpen) { }

    /// From 300 on it is a pack on sale.
    public void SetBonusIAPPack(int bonusPack) { }
}
