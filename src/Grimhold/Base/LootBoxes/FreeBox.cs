namespace Grimhold;

/// <summary>Chests that the shop gives away: so many a day, and a pause between two.</summary>
/// <param name="AreGems">The one that would cost gems; else those that would cost coins.</param>
public readonly record struct FreeBox(bool AreGems)
{
    public static readonly FreeBox Coins = new(AreGems: false), Gems = new(AreGems: true);

    TimeSpan Pause => TimeSpan.FromSeconds(AreGems ? 600 : 300);

    /// <summary>Today.</summary>
    public int Left => AreGems ? Player.gemLootBox : Player.coinLootBox;

    /// <summary>When the pause ends.</summary>
    public DateTime ReadyAt => Clock.TryRead(AreGems ? Player.timeGemLootBoxOpen : Player.timeCoinLootBoxOpen, out var opened) ? opened + Pause : DateTime.MinValue;

    public bool IsReady => Left > 0 && ReadyAt <= Clock.Now;

    /// <summary>A clock that was set back must not make the pause longer than it is.</summary>
    public void FollowClock()
    {
        if (ReadyAt > Clock.Now + Pause) BeginPause(Left);
    }

    /// <summary>Nothing if it is not ready.</summary>
    public List<CaseOpening.Prize> Open(TreaSureModel box)
    {
        if (!IsReady) return [];
        BeginPause(Left - 1);
        return LootBoxes.Open(box, 1);
    }

    void BeginPause(int left)
    {
        string now = Clock.Write(Clock.Now);
        if (AreGems) (Player.gemLootBox, Player.timeGemLootBoxOpen) = (left, now);
        else (Player.coinLootBox, Player.timeCoinLootBoxOpen) = (left, now);
        Save.SavePlayerData();
    }
}
