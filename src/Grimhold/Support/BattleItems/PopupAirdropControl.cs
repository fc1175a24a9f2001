namespace Grimhold;

/// <summary>Calls the supply balloon. Between two of them lies half a minute, whatever is begun or closed meanwhile.</summary>
public sealed class PopupAirdropControl : Component
{
    static readonly Stored<string> lastUsed = Stored.Text("timeUsesdAirdrop");
    const float Gap = 30;

    public Button btnCash, btnAds;
    /// <summary>What the next balloon costs, or how many the player has: one of the two is shown.</summary>
    public PriceUI price;
    public Node owned;
    public Label lblOwned;
    public Label lblTimeCounter;
    /// <summary>The cover over the buttons, as far as there is still to wait.</summary>
    public Image imgCover;

    SkillControl? airdropSkillControl;

    public void Offer(SkillControl button)
    {
        if (airdropSkillControl == null) Listen(button.OnUsedSkillInGame, OnUsedSkillInGame);
        airdropSkillControl = button;
        int numb = button._skillItemDBModel.numb;
        owned.IsOn = numb > 0;
        price.Node.IsOn = numb <= 0;
        btnAds.Node.IsOn = numb <= 0;
        lblOwned.Text = $"{numb}";
        price.Show(button.Price);
        StopRoutines();
        Run(CouterResetTime(SecondsLeft));
    }

    /// <summary>The seconds that are still to wait; never more than the whole wait, even if the clock was set back.</summary>
    static float SecondsLeft =>
        Clock.TryRead(lastUsed.Value, out var last) ? (float)Math.Clamp(Gap - (Clock.Device - last).TotalSeconds, 0, Gap) : 0;

    IEnumerator<Wait> CouterResetTime(float left)
    {
        const float tick = 0.25f;
        btnCash.IsInteractable = btnAds.IsInteractable = false;
        for (; left > 0; left -= tick)
        {
            lblTimeCounter.Text = Texts.Format("airdrop_next", OstrelHelper.ForMatTimeCounterPVPSeason((int)MathF.Ceiling(left)));
            imgCover.Fill = left / Gap;
            yield return Wait.RealSeconds(tick);
        }
        lblTimeCounter.Text = "";
        imgCover.Fill = 0;
        airdropSkillControl!.EndCoolDown();
        (btnCash.IsInteractable, btnAds.IsInteractable) = (true, airdropSkillControl.CanWatchAd);
    }

    public void CashAction() => airdropSkillControl!.UsedSkill();
    public void AdsAction() => airdropSkillControl!.UsedSkillAds();

    void OnUsedSkillInGame(int _skillID)
    {
        btnCash.IsInteractable = btnAds.IsInteractable = false;
        lastUsed.Value = Clock.Write(Clock.Device);
        this.CloseOwnPopup();
    }
}
