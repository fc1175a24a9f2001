namespace Grimhold;

/// <summary>As long as the save can't be written, says so above everything else, and asks before the game ends.</summary>
public sealed class UnsavedNotice : Component
{
    Node? banner;
    PopupController? question;

    protected override void OnLateFrame()
    {
        if (DataService.IsFailing && banner == null) banner = Templates.Get("UnsavedBanner").Copy(Node);
        if (banner != null) banner.IsOn = DataService.IsFailing;
    }

    /// <summary>Who closes the window a second time means it.</summary>
    public static bool MayClose()
    {
        if (!DataService.IsFailing || SingletonClass<UnsavedNotice>.Instance is not { } one || one.question.OrNull() is { IsOpen: true })
            return true;
        one.question = PopupManager.Open("PopupQuitUnsaved");
        return false;
    }
}
