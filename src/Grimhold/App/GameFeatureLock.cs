namespace Grimhold;

/// <summary>The lock on a feature's button: until the player has come far enough, the button only tells when it opens.</summary>
public sealed class GameFeatureLock : Component
{
    /// <summary>The name of the feature; empty if the button is always open.</summary>
    [Names("feature")] public string feature = "";

    /// <summary>What the button does once it is open.</summary>
    public Signal buttonClick { get; set; } = new();

    public Node imgLock;
    public CanvasGroup imgIcon;

    /// <summary>The label that shows "Stage 65" in place of the button's name while the feature is shut.</summary>
    public Label? lblName;

    FeatureLockData.Lock? condition;

    public bool isLock => condition is { IsLocked: true };

    protected override void OnStarted()
    {
        if (feature.Length > 0) condition = FeatureLockData.Of(feature);
        imgLock.IsOn = isLock;
        if (!isLock) return;
        imgIcon.Alpha = 0.5f;
        Texts.Changed += ShowCondition; // the menu lies open below the settings
        ShowCondition();
    }

    protected override void OnDestroyed() => Texts.Changed -= ShowCondition;

    void ShowCondition() => lblName.OrNull()?.Text = condition!.ShortCondition;

    public void OnButtonClick()
    {
        if (condition is null || Admits(feature)) buttonClick.Raise();
    }

    /// <summary>Tells whether a feature is open, for other ways into it. If not, the player is told when it will be.</summary>
    public static bool Admits([Names("feature")] string feature)
    {
        var condition = FeatureLockData.Of(feature);
        if (condition.IsLocked) Main.ShowAlert("", condition.Condition);
        return !condition.IsLocked;
    }
}
