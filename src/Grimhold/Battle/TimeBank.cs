using System.Globalization;

namespace Grimhold;

/// <summary>
/// A switch of the battle's screen that costs real seconds while it is on. They are kept in the save, but written only when it goes
/// off, when there are more, and with each wave. The switch stays on from one battle to the next.
/// </summary>
public abstract class TimeBank : SqlDBAsset
{
    /// <summary>Seconds that never run out.</summary>
    public const int Unlimited = 999999;
    const int FirstSeconds = 300;
    /// <summary>Set since seconds have run out, until the player has been offered more.</summary>
    const string OfferIsDue = "timeBankOffer";

    public Toggle toggle;
    public Label lblTime;
    /// <summary>The sign that stands in place of the time if that never runs out.</summary>
    public Node lblUnlimited;
    public Node iconLock;

    /// <summary>Raised when the player wants to switch it on and has no seconds left.</summary>
    public Signal Refused { get; set; } = new();

    [NotCopied] public int numbTimeCounter { get; private set; }
    [NotCopied] public bool isRunning { get; private set; }

    readonly string switchKey;
    readonly int unlimitedFrom;
    readonly float resumesAfter;

    /// <param name="resumesAfter">Seconds into a battle after which it resumes, if it was left on in the last one.</param>
    protected TimeBank(string saveKey, string switchKey, int unlimitedFrom, float resumesAfter)
    {
        this.saveKey = saveKey;
        this.switchKey = switchKey;
        this.unlimitedFrom = unlimitedFrom;
        this.resumesAfter = resumesAfter;
    }

    public bool IsUnlimited => numbTimeCounter >= unlimitedFrom;

    protected static bool IsLocked => StagePlace.Cleared.Index < Remote.bundlePackLevelUnlock;

    /// <summary>
    /// Tells whether the switch is to be seen. There is one padlock at a time: it shows itself when the switch above it has lost its own.
    /// </summary>
    static bool IsInSight => Battle is { isTutorial: false } && (!IsLocked || StagePlace.Cleared.Index >= Remote.speedUpLevel);

    /// <summary>Tells whether the battle runs in a way that lets the player have what he pays for.</summary>
    protected virtual bool IsAtWork => GameTime.Scale > 0;

    /// <summary>Begins or ends what the seconds pay for.</summary>
    protected abstract void Work(bool isOn);

    protected override void OnStarted()
    {
        toggle.Node.IsOn = IsInSight;
        if (!IsInSight) return;
        numbTimeCounter = Read(saveKey);
        iconLock.IsOn = IsLocked;
        Show();
        if (Prefs.GetInt(switchKey) == 1) CallLater(resumesAfter, Resume);
    }

    /// <summary>The seconds that the save holds. A damaged value counts as empty and is left as it is.</summary>
    public static int Read(string saveKey)
    {
        if (Property.GetText(saveKey) == "") Property.SetInt(saveKey, FirstSeconds);
        return int.TryParse(Property.GetText(saveKey), CultureInfo.InvariantCulture, out int seconds) ? Math.Max(seconds, 0) : 0;
    }

    protected virtual void Show()
    {
        (lblTime.Node.IsOn, lblUnlimited.IsOn) = (!IsUnlimited, IsUnlimited);
        lblTime.Text = OstrelHelper.ForMatTimeCounterPVPSeason(numbTimeCounter);
    }

    // ---------------------------------------------------------------- on and off

    /// <summary>
    /// Switches on what was left on. Of what has run dry the next battle offers more, once; later ones leave the player alone.
    /// </summary>
    void Resume()
    {
        if (numbTimeCounter > 0 || Prefs.GetInt(OfferIsDue) == 1) Switch();
    }

    protected void Switch()
    {
        CancelCall(Resume); // the player was quicker: what was left on must not switch it off again
        if (IsLocked) Main.ShowAlert("", Texts.Format("level_unlock", Remote.bundlePackLevelUnlock));
        else if (numbTimeCounter < 1 && !isRunning)
        {
            Prefs.SetInt(OfferIsDue, 0);
            Refused.Raise();
        }
        else
        {
            Set(!isRunning);
            Prefs.SetInt(switchKey, isRunning ? 1 : 0);
        }
        toggle.SetSilently(isRunning);
    }

    void Set(bool isOn)
    {
        isRunning = isOn;
        toggle.SetSilently(isOn);
        Work(isOn);
        StopRoutines();
        Show();
        if (!isOn) SetDataValue(numbTimeCounter);
        else if (!IsUnlimited) Run(TimeCounter());
    }

    /// <summary>Pays the seconds, each when it begins. None begins while they bring nothing, or the battle is over.</summary>
    IEnumerator<Wait> TimeCounter()
    {
        while (numbTimeCounter > 0)
        {
            while (!IsAtWork || Battle is not { gameStatus: GameStatus.Play }) yield return Wait.Frame;
            if (--numbTimeCounter == 0) Prefs.SetInt(OfferIsDue, 1); // now, for the battle may end within this second
            yield return Wait.RealSeconds(1);
            Show();
        }
        Set(false);
    }

    // ---------------------------------------------------------------- the save

    protected void Add(int seconds)
    {
        numbTimeCounter = Sum(numbTimeCounter, seconds);
        if (IsUnlimited) StopRoutines();
        SetDataValue(numbTimeCounter);
        Show();
    }

    /// <summary>Adds seconds that are granted outside a battle.</summary>
    public static void AddToSave(string saveKey, int seconds) => Property.SetInt(saveKey, Sum(Read(saveKey), seconds));

    static int Sum(int seconds, int more) => (int)Math.Min((long)seconds + more, Unlimited);

    protected void Save()
    {
        if (isRunning) SetDataValue(numbTimeCounter);
    }
}
