namespace Grimhold;

/// <summary>Chests that the shop gives away: so many a day, and a pause between two.</summary>
/// <param name="AreGems">The one that would cost gems; else those that would cost coins.</param>
public readonly record struct FreeBox(bool AreGems)
{
    public static readonly FreeBox Coins = new(AreGems: false), Gems = new(AreGems: true);

    int Pause => AreGems ? 600 : 300;

    /// <summary>How many of these chests are left today.</summary>
    public int Left => AreGems ? Player.gemLootBox : Player.coinLootBox;

    /// <summary>The time until which there is a pause; none if the next chest is ready.</summary>
    public DateTime? PausesUntil => PassedTime.EndOfWait(AreGems ? Player.timeGemLootBoxOpen : Player.timeCoinLootBoxOpen, Pause);

    public bool IsReady => Left > 0 && PausesUntil is null;

    /// <summary>Opens the chest; gives nothing if it is not ready.</summary>
    public List<CaseOpening.Prize> Open(TreaSureModel box)
    {
        if (!IsReady) return [];
        BeginPause(Left - 1);
        return LootBoxes.Open(box, 1);
    }

    void BeginPause(int left)
    {
        string now = PassedTime.Stamp;
        if (AreGems)
        {
            Player.gemLootBox = left;
            Player.timeGemLootBoxOpen = now;
        }
        else
        {
            Player.coinLootBox = left;
            Player.timeCoinLootBoxOpen = now;
        }
        Save.SavePlayerData();
    }
}
