namespace Grimhold;

public static class OwnPopup
{
    /// <summary>Closes the popup that a component lies in, however deep: <c>this.CloseOwnPopup()</c>. Closing twice is harmless.</summary>
    public static void CloseOwnPopup(this Component part)
    {
        if (part.IsGone) return;
        var popup = part.Node.GetAbove<PopupController>() ?? throw new InvalidOperationException($"{part} lies in no popup");
        popup.ClosePopup();
    }
}
