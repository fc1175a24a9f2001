namespace Grimhold;

/// <summary>Sends help into a battle: a drone when it goes badly, and now and then a bird. Each waits a while after the last one.</summary>
public sealed class HelpInGameControl : Component
{
    const int CoinsGap = 400, ShortGap = 180;

    /// <summary>The moments at which each kind of help came last.</summary>
    static readonly Stored<string> lastCoins = Stored.Text("TimeUsedHelpCoins"), lastHealth = Stored.Text("TimeUsedHelpHP"),
        lastBird = Stored.Text("TimeBirdSupply");

    /// <summary>The templates of what can be sent.</summary>
    public HelpDroneUI dronePrefabs;
    public BirdSupplyUI birdSupplyPrefabs;

    [NotCopied] public bool usedHelpCoins, usedHelpHP;

    protected override void OnStarted()
    {
        if (TutorialChain.Step >= TutorialStep.BattleItems && IsDue(lastBird, ShortGap)) Run(CreateBirdSupply());
    }

    IEnumerator<Wait> CreateBirdSupply()
    {
        yield return Wait.Seconds(30);
        Sprites.Preload(birdSupplyPrefabs.Node);
        yield return Wait.Seconds(Rand.Range(0, 60));
        if (Battle is { gameStatus: GameStatus.GameOver or GameStatus.Win }) yield break; // it is kept for the next battle
        birdSupplyPrefabs.Copy();
        lastBird.Value = PassedTime.Stamp;
    }

    /// <summary>Sends coins, in the middle of a stage that is too hard.</summary>
    public void CreateHelpCoins(double coins) => Send(ref usedHelpCoins, lastCoins, CoinsGap, HelpInGameItemControl.Coins, coins);

    /// <summary>Sends health, in the last wave, when the wall is about to fall.</summary>
    public void CreateHelpHP(int percent) => Send(ref usedHelpHP, lastHealth, ShortGap, HelpInGameItemControl.Health, percent);

    /// <summary>Sends a drone. If it leaves uncaught, the screen offers what it was sent for.</summary>
    void Send(ref bool isUsed, Stored<string> last, int gap, int itemID, double value)
    {
        if (isUsed || !IsDue(last, gap)) return;
        isUsed = true;
        dronePrefabs.Copy().Escaped += () => Hud?.arrHelpInGameItem.Find(offer => offer.itemID == itemID)?.SetData(value, Note);
        Note();

        void Note() => last.Value = PassedTime.Stamp;
    }

    static bool IsDue(Stored<string> last, int gap) => PassedTime.EndOfWait(last.Value, gap) is null;

    public static bool IsCoinsHelpDue => IsDue(lastCoins, CoinsGap);
}
