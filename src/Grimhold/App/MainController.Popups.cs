namespace Grimhold;

/// <summary>The popups that more than one screen opens.</summary>
public sealed partial class MainController
{
    static readonly int[] heroPacks = [3002, 3003, 3006, 3011, 3013, 3015];

    Node? loadingPopup;
    AlertController? curAlertPopup;
    Component? _popupOffer;

    /// <summary>Opens a popup and answers the component that fills it.</summary>
    static T? Open<T>(string template) where T : Component => PopupManager.Open(template)?.Get<T>();
    static T? OpenKept<T>(string template) where T : Component => PopupManager.OpenKept(template)?.Get<T>();

    // ---------------------------------------------------------------- messages and questions

    /// <summary>An alert that is still open takes over the new text.</summary>
    public void ShowAlert(string title, string content)
    {
        if (curAlertPopup.OrNull() is { } open && open.Get<PopupController>()!.IsOpen) open.Node.MoveToLast();
        else curAlertPopup = Open<AlertController>("PopupSystemsAlert");
        curAlertPopup.OrNull()?.ShowAlert(title, content);
    }

    /// <summary>Takes no presses and goes by itself.</summary>
    public void ShowAlertAutoHide(string content) => PopupManager.CreateNewInstance("AlertAutoHide")?.Get<AlertAutoHideControl>()?.ShowAlert(content);

    public void ShowAlertNoGem() => PopupManager.Open("PopupSystemsNoGem");
    public void ShowAlertNoCoins() => PopupManager.Open("PopupSystemsNoCoins");

    /// <summary>Whoever loads an ad closes the notice, or lets it say that none came.</summary>
    public AlertAdsController? ShowAlertVideoAds() => Open<AlertAdsController>("PopupSystemsAlertAds");

    /// <summary>Closes with either answer. Texts left empty are those of the template.</summary>
    public void ShowPopupConfirm(string title, string content, string btnYes = "", Action? yesAction = null, Action? noAction = null, string btnNo = "", bool showBtnNo = true)
    {
        if (Open<PopupConfirmController>("PopupSystemsConfirm") is not { } question) return;
        question.ShowPopupConfirm(title, content, btnYes, btnNo, showBtnNo);
        (question.yesAction, question.noAction) = (yesAction, noAction);
    }

    public void ShowPopupQuitGame() => PopupManager.Open("PopupSystemsQuitGame");

    /// <summary>Keeps presses away while something takes long.</summary>
    public void ShowPopupLoading(bool show)
    {
        if (loadingPopup != null) loadingPopup.IsOn = show;
        else if (show)
        {
            loadingPopup = Templates.Get("LoadingOverlay").Copy();
            loadingPopup.Persist();
        }
    }

    // ---------------------------------------------------------------- rewards

    /// <summary>Only shows what the caller has granted.</summary>
    public void ShowPopupAddMoney(double coins, double gem, double scrap, double token, double rp, string vipText) =>
        Open<PopupAddMoneyUI>("PopupSystemsAddMoney")?.SetAddMoney(coins, gem, scrap, token, rp, vipText);

    public void ShowPopupAddBossTicket(int numbBossTicket) => Open<PopupAddMoneyUI>("PopupSystemsAddMoney")?.ShowAddBossTicket(numbBossTicket);
    public void ShowPopupAddGoldenStarPoint(int goldenStarPoint) => Open<PopupAddMoneyUI>("PopupSystemsAddMoney")?.ShowAddGoldenStar(goldenStarPoint);

    // These grant what they show.
    public void ShowPopupClaimItem(InAppModel pack, CurrencySource currencySource) =>
        Open<ClaimBonusItemUI>("PopupSystemsClaimItems")?.SetListBonusItem(pack, currencySource);

    public void ShowPopupClaimItem(List<BonusItems> listBonusItem, CurrencySource currencySource) =>
        Open<ClaimBonusItemUI>("PopupSystemsClaimItems")?.SetListBonusItem(listBonusItem, currencySource);

    public void ShowPopupClaimResearchSkill(ReSearchSkillModel perk) => Open<ClaimBonusItemUI>("PopupSystemsClaimItems")?.ShowClaimReSearchSkill(perk);

    public void ShowPopupClaimStarReward(StarRewardModel reward, CurrencySource currencySource) =>
        Open<ClaimBonusItemUI>("PopupSystemsClaimItems")?.ShowClaimStarRewardLevel(reward, currencySource);

    public void ShowPopupClaimListPerk(List<ReSearchSkillModel> listPerk) => Open<ClaimPerkUI>("PopupSystemsClaimListPerk")?.ShowClaimReSearchSkill(listPerk);

    public void ShowPopupClaimItemNEW(List<LevelBonusItemModel> listBonusItem, CurrencySource currencySource) =>
        Open<ClaimListItemUI>("PopupSystemsClaimListItem2")?.SetListBonusItem(listBonusItem, currencySource, "");

    public void ShowPopupClaimItemPVP(List<LevelBonusItemModel> listBonusItem, CurrencySource currencySource, string title) =>
        Open<ClaimListItemUI>("PopupSystemsClaimListItem3")?.SetListBonusItem(listBonusItem, currencySource, title);

    public void ShowPopupStarReward() => PopupManager.Open("PopupSystemsStarReward");
    public void ShowPopupDailyQuest() => PopupManager.Open("PopupsystemDailyQuest");
    public void ShowPopup7DayGift() => PopupManager.OpenKept("Popup7dayGift");
    public void ShowPopupNotificationMoneyPush() => PopupManager.OpenKept("PopupNotificationMoney");

    public void ShowPopupLuckySpin() => OpenSpin("PopupLuckySpin", "PopupLuckySpinGold");
    public void ShowPopupLuckySpinGold() => OpenSpin("PopupLuckySpinGold", "PopupLuckySpin");

    static void OpenSpin(string spin, string other)
    {
        PopupManager.Kept(other)?.HidePopup();
        PopupManager.OpenKept(spin);
    }

    // ---------------------------------------------------------------- shop

    public void ShowPopupMoney() => PopupManager.Open("PopupSystemsMoneyNew");
    public void ShowPopupExchangeGem() => PopupManager.Open("PopupSystemsChangeGem");
    public void ShowPopupVipPack() => Open<PopupSubUI>("PopupSystemsVipPack")?.ShowPopupVip(ZombieSubscriptionManager.GetInstance().GetCurrentDailyBonus());
    public void ShowPopupIAPDetail(InAppModel pack) => Open<IAPPackDetailUI>("PopupSystemIAPDetail")?.SetBonusPackData(pack);

    /// <summary>One offer at a time; the first pack decides whether it is about heroes.</summary>
    public void ShowOfferIAPPopup(List<int> listIAPID)
    {
        if (_popupOffer.OrNull() is { Node.IsActive: true }) return;
        if (heroPacks.Contains(listIAPID[0]))
        {
            var offer = Open<HeroIAPPackDetailUI>("PopupSystemHeroIAPDetail");
            offer?.ShowOfferIAP(listIAPID);
            _popupOffer = offer;
        }
        else
        {
            var offer = Open<IAPPackDetailUI>("PopupSystemIAPDetail");
            offer?.ShowOfferIAP(listIAPID);
            _popupOffer = offer;
        }
    }

    public void ShowPopupBonusPack(InAppModel pack) => OpenKept<PopupBonusPackUI>("PopupBonusPack")?.SetBonusPackData(pack);
    public void ShowPopupBonusStartPack() => PopupManager.OpenKept("PopupBonusStartPack");
    public void ShowPopupBonusSpecialPack() => OpenKept<PopupBonusPackUI>("PopupBonusSpecialPack")?.SetBonusPack(BonusPackManager.GetInstance().bonusPack.numbOpen);
    public void ShowPopupBonusIAPPack(int pack) => OpenKept<PopupBonusPackUI>("PopupBonusIAPPack")?.SetBonusIAPPack(pack);
    public void ShowPopupBonusZombiePack() => PopupManager.OpenKept("PopupZombieBonusPack");
    public void ShowPopupSubscribe() => PopupManager.OpenKept("PopupIAPSubscribe");
    public void ShowPopupDetailSubscribe() => PopupManager.OpenKept("PopupDetailSubscribe");
    public void showPopupAlliesPack() => PopupManager.OpenKept("PopupPackAllies");
    public void ShowPopupBuyPunch() => PopupManager.Open("PopupSystemPVPPunchPack");

    // ---------------------------------------------------------------- everything else

    /// <summary>With autologin, signing in begins at once.</summary>
    public void ShowPopupProfile(bool autologin = false)
    {
        var profile = Open<ProfileController>("PopupSystemProfile");
        if (autologin) profile?.loginWithFBAction();
    }

    public void ShowPopupSettings() => PopupManager.Open("PopupSystemsSettings");
    public void ShowPopupRate() => PopupManager.OpenKept("PopupRating");
    public void ShowPopupTopUser() => PopupManager.OpenKept("PopupTopUser");
    public void ShowPopupEvent() => PopupManager.OpenKept("PopupEvent");
    public void ShowPopupLunarEventDetail() => PopupManager.Open("PopupSystemLunarEventDetail");
    public void ShowPopupFinishTutorial() => PopupManager.OpenKept("PopupFinishTutorial");
    public void ShowPopupEndless() => PopupManager.OpenKept("PopupEndlessDescription");
    public void ShowPopupRaidLevel(LevelModel level, LevelSaveModel entry) => OpenKept<RaidLevelController>("PopupRaidLevel")?.SetLevelData(level, entry);
    public void ShowPopupAlliesDetail(CharacterModel allies) => OpenKept<PopupAlliesDetailControl>("PopupAlliesDetail")?.SetAlliesData(allies);

    /// <summary>Waits until what led to it has been seen.</summary>
    public void ShowPopupPVPBotLvUP(PVPItemDBModel pet) => CallLater(2, () => Open<PvpBotLevelUI>("PopupSystemBotLevelUp")?.SetBotData(pet));
}
