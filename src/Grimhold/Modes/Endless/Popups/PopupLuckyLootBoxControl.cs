namespace Grimhold;

/// <summary>
/// The popup of the road's prize board: for an ad a light runs round eight prizes, once. The prize is the player's before it starts.
/// </summary>
public sealed class PopupLuckyLootBoxControl : Component
{
    const float Fastest = 0.06f, Slower = 0.01f, Rests = 0.5f;

    public Button btnSpin, btnClose;
    public Node checkMarkObj;
    /// <summary>The cells of the prizes: slot k shows prize k.</summary>
    public List<ItemEndGameRewardUI> listPrizeTransform;
    public Label lblToken;

    /// <summary>Tells whether an ad was asked for in this opening.</summary>
    [NotCopied] public bool usedADS;
    [NotCopied] public bool isSpinning;
    [NotCopied] public int _curSpinItem;
    [NotCopied] public LuckyLootBox box = null!;

    /// <summary>Shows the prize that the player has not been shown yet; none if there is none.</summary>
    Action? showPrize;

    protected override void OnCreated() => Get<PopupController>()!.Closed += OnClosed;

    protected override void OnEnabled()
    {
        box = new();
        for (int i = 0; i < box.Prizes.Length; i++)
            if (i != LuckyLootBox.TokenSlot) listPrizeTransform[i].Show(box.Prizes[i]);
        lblToken.Text = OstrelHelper.FormatGameMoney(box.Tokens);
        usedADS = isSpinning = false;
        btnSpin.IsInteractable = btnClose.IsInteractable = true;
        Mark(0);
    }

    void Mark(int step) => checkMarkObj.Box!.Anchored = listPrizeTransform[step % listPrizeTransform.Count].Node.Box!.Anchored;

    public void SpinAction()
    {
        if (usedADS) return;
        usedADS = true;
        MaxMediationHelper.ShowAnyAd(AdsSource.Spin_Endless, EndVideoAds, missed: () => usedADS = false);
    }

    void EndVideoAds()
    {
        (_curSpinItem, showPrize) = box.Draw();
        if (IsGone || !Node.IsActive)
        {
            showPrize();
            showPrize = null;
            return;
        }
        Battle?.OnVideoAdsCallBack();
        isSpinning = true;
        btnSpin.IsInteractable = btnClose.IsInteractable = false;
        Run(Spinning());
    }

    IEnumerator<Wait> Spinning()
    {
        int slots = listPrizeTransform.Count, step = 0;
        yield return Wait.RealSeconds(Rests);
        for (int i = 0; i < slots; i++) yield return Step(0.15f - Slower * i);
        for (int i = 0; i < 50 + Rand.Range(1, 20); i++) yield return Step(Fastest);
        int target = _curSpinItem + slots * (step / slots + (step % slots == 0 ? 2 : 1));
        for (int i = 0; step < target; i++) yield return Step(Fastest + Slower * i);
        Mark(target);
        checkMarkObj.PunchScale(0.2f, Rests).Real();
        yield return Wait.RealSeconds(Rests);
        ClaimPrize();

        Wait Step(float seconds)
        {
            Mark(step++);
            SoundManager.GetInstance().PlaySound("text_sound", 0.6f);
            return Wait.RealSeconds(seconds);
        }
    }

    void ClaimPrize()
    {
        isSpinning = false;
        btnClose.IsInteractable = true;
        showPrize?.Invoke();
        showPrize = null;
    }

    public void CloseAction() => this.CloseOwnPopup();

    /// <summary>Ends a spin at once, for the back key.</summary>
    void OnClosed()
    {
        StopRoutines();
        ClaimPrize();
        ZombieEndlessManager.Instance?.OnResumeFromLuckySpin();
    }
}
