namespace Grimhold;

/// <summary>The notice above everything else that the save can't be written. As long as it stands, the game asks before it ends.</summary>
public sealed class UnsavedNotice : Component
{
    Node? banner;
    PopupController? question;

    protected override void OnLateFrame()
    {
        if (DataService.IsFailing && banner == null) banner = Templates.Get("UnsavedBanner").Copy(Node);
        if (banner == null) return;
        banner.IsOn = DataService.IsFailing;
        if (banner.IsOn) banner.GetBelow<Label>()!.Term = DataService.IsReplaced ? "save_elsewhere" : "save_failing";
    }

    /// <summary>
    /// Tells whether the window may close. Who closes it a second time means it, and whoever has played on elsewhere was told to.
    /// </summary>
    public static bool MayClose()
    {
        if (DataService.IsWhole() || DataService.IsReplaced) return true;
        if (SingletonClass<UnsavedNotice>.Instance is not { } one || one.question.OrNull() is { IsOpen: true }) return true;
        one.question = PopupManager.Open("PopupQuitUnsaved");
        return false;
    }
}
