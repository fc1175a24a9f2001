namespace Grimhold;

/// <summary>
/// The button of something that is taken into battle: how many the player has, what the next one costs, and from which stage on
/// it opens. Whoever gives or takes an item need not tell the button.
/// </summary>
public abstract class BattleItemButton : Component
{
    /// <summary>The number of the row in which the item is counted.</summary>
    public int skillID;
    public Button face;
    public Image imgItem;
    /// <summary>What is shown while the player has some of it.</summary>
    public Node numbSkillObj;
    public Label lblNumbSkill;
    /// <summary>What is shown while he has none.</summary>
    public Node btnObj;
    public PriceUI lblPrice;
    public Node lockObj;
    public Label lblLock;
    /// <summary>The button that pays for one by an ad, and how many more there are today, shown when they get few.</summary>
    public Button btnAds;
    public Node adsLeft;
    public Label lblRemain;
    public Button btnInfo;
    public Label? lblItemName;

    /// <summary>How many were paid for and used in this battle.</summary>
    [NotCopied] public int numbUsed;
    [NotCopied] public SkillItemDBModel _skillItemDBModel { get; private set; } = null!;

    protected SkillButtonData.Button Data { get; private set; } = null!;

    const int FewAdsLeft = 5;

    int shownNumb = -1;

    [Names("term")]
    public string Name => Definitions.Get<ItemSupportAssetData>().OfRow(skillID)?.name ?? "";

    /// <summary>Tells whether the item is still shut. It opens for the battle of its stage, with those before it won.</summary>
    public bool IsLocked => Save.GetCurrentStageId() + 1 < Data.levelUnlock;

    /// <summary>Tells whether items can be used: they wait until the heroes stand, and rest when the battle does.</summary>
    protected static bool IsBattleOn => Battle is { IsFought: true } && Castle is not { isFinishLoad: false };

    protected override void OnCreated()
    {
        Data = Definitions.Get<SkillButtonData>().Get(skillID);
        _skillItemDBModel = SkillManager.GetInstance().GetSkillItemDBModel(skillID);
        if (IsDragged) face.Pressed += UsedSkill;
        else face.Clicked += () => Ask(UsedSkill);
        btnAds.Clicked += () => Ask(UsedSkillAds);
        btnInfo.Clicked += InfoAction;
        imgItem.Sprite = Definitions.Get<ItemSupportAssetData>().OfRow(skillID)?.Image;
        Listen(Days.GetInstance().Begun, UpgradeSkillData); // a night on the endless road brings new ads
        UpgradeSkillData();
        if (Name != "") lblItemName?.Term = Name;
    }

    protected override void OnFrame()
    {
        if (shownNumb != _skillItemDBModel.numb) UpgradeSkillData();
    }

    /// <summary>Shows the whole button anew.</summary>
    public virtual void UpgradeSkillData()
    {
        shownNumb = _skillItemDBModel.numb;
        bool isLocked = IsLocked;
        lockObj.IsOn = isLocked;
        if (isLocked) lblLock.Say(() => Texts.Format("stage_number", Data.levelUnlock));
        numbSkillObj.IsOn = !isLocked && shownNumb > 0;
        btnObj.IsOn = btnAds.Node.IsOn = !isLocked && shownNumb <= 0;
        lblNumbSkill.Text = $"{shownNumb}";
        lblPrice.Show(Price);
        btnAds.IsInteractable = AdsLeft > 0;
        adsLeft.IsOn = AdsLeft <= FewAdsLeft;
        lblRemain.Text = $"{AdsLeft}";
    }

    /// <summary>Tells whether the item's preview follows the finger that presses the button.</summary>
    protected abstract bool IsDragged { get; }

    public abstract void UsedSkill();

    /// <summary>Called when the player wants the item used, in one way or the other.</summary>
    protected virtual void Ask(Action use) => use();

    /// <summary>Explains the item; not once the battle is over, for its result comes, and nothing before it.</summary>
    public void InfoAction()
    {
        if (IsBattleOn) GamePopupInGameController.instance?.ShowpopupItemDetail(_skillItemDBModel);
    }

    // ---------------------------------------------------------------- paying

    /// <summary>The price of the next one.</summary>
    public abstract Price Price { get; }

    string? Refusal => Price.Currency == Currency.Coins ? "alert_no_coins_unlock" : null;

    /// <summary>Tells whether the player can pay the price, and says so if he is too poor.</summary>
    protected bool RequirePrice() => Wallet.Require(Price, Refusal);

    protected bool TryPay() => Wallet.TryPay(Price, CurrencySpendSource.BuyItems, Refusal);

    protected void AddOwned(int numb) => SkillManager.GetInstance().Add(skillID, numb);

    // ---------------------------------------------------------------- for an ad

    public void UsedSkillAds()
    {
        if (CanWatchAd) MaxMediationHelper.ShowRewaredAd(AdsSource.Item_Ingame, EndVideoAds);
    }

    public virtual bool CanWatchAd => !IsLocked && IsBattleOn;

    /// <summary>How many ads can still pay for one today.</summary>
    protected virtual int AdsLeft => int.MaxValue;

    /// <summary>Called when an ad was seen to its end.</summary>
    protected abstract void EndVideoAds();
}
