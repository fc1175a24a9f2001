/*
 * Hands out a crate's contents in two steps and holds the battle still while the popup is enabled.
 * Fill takes the crate, grants its free list at once and picks which button offers the extra list.
 * Both buttons end in ClaimExtraItem, by way of a finished ad or a gem payment, and that closes
 * the popup. The field airdropData is set while the extra list can still be claimed.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// The popup of an opened crate. What is free has been granted when it shows; the rest is there for an ad, or for gems when the
/// player has seen enough of them today.
public sealed class AirdropClaimControl : Component, IBattlePopup
{
    const int ExtraPrice = 50;
    /// <summary>
    /// The key of this popup's request for speed 0; Drop must use the same one to lift it.
    /// </summary>
    const string Hold = "parcel";

    /// One for each rarity.
    public List<Node> imgBg;
    /// The buttons of the extra list.
    public Node btnAds, btnClaimCash;
    public List<ItemEndGameRewardUI> listCurItem, listExtraItem;

    AirdropData? airdropData;

    static PlayerDataModel Player => GameDataManager.GetInstance().playerData.playerdata;

    protected override void OnEnabled() => SetHeld(true);
    protected override void OnDisabled() => SetHeld(false);

    static void SetHeld(bool isHeld)
    {
        if (GamePlayController.instance is { } battle) battle.isPopupShown = isHeld;
        if (isHeld) BattleSpeed.Ask(Hold, 0);
        else BattleSpeed.Drop(Hold);
    }

    /// <summary>
    /// Every call takes a crate and grants its free list, so call it once per opening, not to
    /// redraw.
    /// </summary>
    public void Fill()
    {
        airdropData = AirDropManager.GetInstance().GetNewAirDropData();
        Grant(airdropData.listCurItemModel, CurrencySource.Airdrop);
        for (int i = 0; i < imgBg.Count; i++) imgBg[i].IsOn = i == (int)airdropData.rareType;
        Show(airdropData.listCurItemModel, listCurItem);
        Show(airdropData.listExtraItemModel, listExtraItem);
        // Without a stats record the pattern is false, so the ad button shows.
        bool hasSeenEnough = PlayerManager.GetInstance()._gameStatsDBModel is { todayAdsReward: >= GameConstant.adsExtraAirdrop };
        (btnAds.IsOn, btnClaimCash.IsOn) = (!hasSeenEnough, hasSeenEnough);
    }

    static void Show(List<Reward> rewards, List<ItemEndGameRewardUI> cells)
    {
        // Spare cells are hidden. Rewards beyond the last cell get no picture, though Grant still
        // gives them.
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].Node.IsOn = i < rewards.Count;
            if (i < rewards.Count) cells[i].Show(rewards[i]);
        }
    }

    /// On the endless road coins are tokens.
    static void Grant(List<Reward> rewards, CurrencySource source)
    {
        // Only coins on the endless road go to the player directly; other rewards pass through
        // GameItemManager.
        foreach (var reward in rewards)
            if (reward.Kind == Coins && GameDataManager.GetInstance().gamePlayType == GamePlayType.EndLess) Player.IncreaseToken(reward.Amount, source);
            else GameItemManager.GetInstance().Grant(reward, source);
        PlayerManager.GetInstance().SavePlayerData();
    }

    public void ClaimAction() => Get<PopupController>()!.ClosePopup();

    public void ClaimExtraAction()
    {
        if (airdropData is not null && MaxMediationHelper.IsRewardedReady()) MaxMediationHelper.ShowRewaredAd(ClaimExtraItem);
    }

    public void ClaimExtraCashAction()
    {
        if (airdropData is null) return;
        if (Player.diamond < ExtraPrice)
        {
            MainController.GetInstance().ShowAlertNoGem();
            return;
        }
        Player.DecreaseDiamond(ExtraPrice, CurrencySpendSource.AirdropClaimExtra);
        ClaimExtraItem();
    }

    /// Once.
    void ClaimExtraItem()
    {
        if (airdropData is not { } drop) return;
        // Cleared before granting, so a second callback or click finds null and gives nothing.
        airdropData = null;
        Grant(drop.listExtraItemModel, CurrencySource.AirdropADS);
        SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
        ClaimAction();
    }
}
