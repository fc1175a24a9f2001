namespace Grimhold;

/// <summary>The popup of a chest of the daily quests that is ready: as it is, or twice for an ad.</summary>
public sealed class DailyChestUI : Component
{
    public RewardCell prize;
    public Label lblName;

    int giftID;
    bool usedADS;

    public static void Open(int slot) => PopupManager.Open("PopupDailyChest").Get<DailyChestUI>()!.Show(slot);

    protected override void OnCreated() => Listen(Days.GetInstance().Begun, this.CloseOwnPopup);

    void Show(int slot)
    {
        var reward = DailyChests.PrizeOf(giftID = slot);
        prize.Init(reward);
        lblName.Term = reward.Term;
    }

    public void ClaimNow() => Claim(1);

    public void X2RewardAction()
    {
        if (usedADS) return;
        usedADS = true;
        MaxMediationHelper.ShowRewaredAd(AdsSource.Daily_Quest, () => Claim(2), () => usedADS = false);
    }

    void Claim(int times)
    {
        this.CloseOwnPopup();
        DailyChests.Claim(giftID, times);
    }
}
