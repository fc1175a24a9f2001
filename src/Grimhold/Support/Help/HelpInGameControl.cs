namespace Grimhold;

/// <summary>Sends help into a battle: a drone when it goes badly, and now and then a bird. Each waits a while after the last one.</summary>
public sealed class HelpInGameControl : Component
{
    const string Coins = "TimeUsedHelpCoins", Health = "TimeUsedHelpHP", Bird = "TimeBirdSupply";
    const int CoinsGap = 400, ShortGap = 180;

    /// <summary>The templates of what can be sent.</summary>
    public HelpDroneUI dronePrefabs;
    public BirdSupplyUI birdSupplyPrefabs;

    [NotCopied] public bool usedHelpCoins, usedHelpHP;

    protected override void OnStarted()
    {
        if (TutorialChain.Step >= TutorialStep.BattleItems && IsDue(Bird, ShortGap)) Run(CreateBirdSupply());
    }

    IEnumerator<Wait> CreateBirdSupply()
    {
        yield return Wait.Seconds(30);
        Sprites.Preload(birdSupplyPrefabs.Node);
        yield return Wait.Seconds(Rand.Range(0, 60));
        if (Battle is { gameStatus: GameStatus.GameOver or GameStatus.Win }) yield break; // it is kept for the next battle
        birdSupplyPrefabs.Copy();
        Note(Bird);
    }

    /// <summary>Sends coins, in the middle of a stage that is too hard.</summary>
    public void CreateHelpCoins(double coins) => Send(ref usedHelpCoins, Coins, CoinsGap, HelpInGameItemControl.Coins, coins);

    /// <summary>Sends health, in the last wave, when the wall is about to fall.</summary>
    public void CreateHelpHP(int percent) => Send(ref usedHelpHP, Health, ShortGap, HelpInGameItemControl.Health, percent);

    /// <summary>Sends a drone. If it leaves uncaught, the screen offers what it was sent for.</summary>
    void Send(ref bool isUsed, string key, int gap, int itemID, double value)
    {
        if (isUsed || !IsDue(key, gap)) return;
        isUsed = true;
        dronePrefabs.Copy().Escaped += () => Hud?.arrHelpInGameItem.Find(offer => offer.itemID == itemID)?.SetData(value, () => Note(key));
        Note(key);
    }

    // ----- when the last one came

    static bool IsDue(string key, int gap) => PassedTime.EndOfWait(Property.GetText(key), gap) is null;

    public static bool IsCoinsHelpDue => IsDue(Coins, CoinsGap);

    static void Note(string key) => Property.SetText(key, PassedTime.Stamp);
}
