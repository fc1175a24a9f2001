namespace Grimhold;

/// <summary>The cell of a part of the grand prize, above the card table.</summary>
public sealed class SecretPrizeCell : Component
{
    public ItemBonusPackUI prize;

    public void SelectAction() => Node.GetAbove<PopupSecretEventUI>()!.SelectGrandPrize(this);
}
