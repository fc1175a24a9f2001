namespace Grimhold;

/// <summary>
/// The popups that only the home screen has, below those that all scenes share. They are made when they first open.
/// What opens the popups of a feature is a part of this class in that feature's folder.
/// </summary>
public sealed partial class GamePopupController : PopupLayer
{
    /// <summary>How long after one has opened nothing else opens or closes: quick fingers tap twice.</summary>
    const float Lock = 0.4f;

    /// <summary>The popups of the home screen; none outside of it.</summary>
    public static GamePopupController? instance => SingletonClass<GamePopupController>.Announced;

    public CanvasGroup blackFilter;
    public bool isOpen;

    protected override CanvasGroup Shade => blackFilter;

    protected override void OnCreated() => SingletonClass<GamePopupController>.Announced = this;

    /// <summary>Opens a popup and answers the component that fills it. None if another one has just opened.</summary>
    public T? Open<T>(string template) where T : Component
    {
        if (isOpen) return null;
        isOpen = true;
        CallLaterReal(Lock, () => isOpen = false);
        return ShowKept(template).Get<T>();
    }

    public void ClosePopup()
    {
        if (!isOpen) CloseTop();
    }

    /// <summary>Closes the popup in front, and answers whether there was one.</summary>
    public bool CloseCurrentPopup()
    {
        if (Top is null) return false;
        ClosePopup();
        return true;
    }

    const string More = "PopupMore";

    [Opens(More)]
    public void ShowPopupMore() => Open<PopupController>(More);

    /// <summary>Opens the map of the campaign.</summary>
    public void ShowPopupCampaignDetail() => Open<PopupController>("PopupSystemCampaignDetail");
}
