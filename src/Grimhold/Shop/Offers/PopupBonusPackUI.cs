namespace Grimhold;

/// <summary>The popups of packs that are offered, not looked for.</summary>
public sealed class PopupBonusPackUI : Component
{
    public void SetBonusPackData(InAppModel pack) { }

    /// <summary>A pack of the series, by how many were opened.</summary>
    public void SetBonusPack(int numbBonusPackOpen) { }

    /// <summary>From 300 on it is a pack on sale.</summary>
    public void SetBonusIAPPack(int bonusPack) { }
}
