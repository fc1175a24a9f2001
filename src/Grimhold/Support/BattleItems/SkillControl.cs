namespace Grimhold;

/// <summary>The button of a battle item that one tap sets off. Then it has to cool down.</summary>
public class SkillControl : BattleItemButton
{
    /// <summary>Raised after each use, with the item's id.</summary>
    public Signal<int> OnUsedSkillInGame { get; set; } = new();

    public Image imgCover;
    /// <summary>Tells whether the item is called from a popup, which remembers the last one beyond this battle.</summary>
    public bool isAirdrop;

    /// <summary>Seconds until the item is ready. They also pass while the button is away.</summary>
    public float counterTime => (float)Math.Max(0, readyAt - GameTime.Now);
    /// <summary>Seconds since the item was used, while it cools down.</summary>
    public float SinceUse => Data.delayTime - counterTime;
    double readyAt;

    /// <summary>Tells whether it was used in this battle.</summary>
    public bool IsUsed { get; protected set; }

    public bool canUsedSkill => counterTime <= 0 && !IsLocked;

    public override Price Price => Price.Gems(Data.gemPrize * (numbUsed + 1));
    /// <summary>What the first one costs in each battle.</summary>
    public Price FirstPrice => Price.Gems(Data.gemPrize);

    // ---------------------------------------------------------------- cooling down

    protected override void OnFrame()
    {
        base.OnFrame();
        if (imgCover.Fill == 0) return;
        imgCover.Fill = counterTime / Data.delayTime;
        if (imgCover.Fill == 0) imgItem.Node.PunchScale(0.25f, 0.4f);
    }

    protected void StartCoolDown()
    {
        readyAt = GameTime.Now + Data.delayTime;
        imgCover.Fill = 1;
    }

    /// <summary>Ends the cool-down, for the popup from which the item is called: that keeps the time between two calls.</summary>
    public void EndCoolDown() => readyAt = imgCover.Fill = 0;

    // ---------------------------------------------------------------- use

    protected override bool IsDragged => false;

    protected override void Ask(Action use)
    {
        if (!isAirdrop || IsLocked) use();
        else if (IsBattleOn) GamePopupInGameController.instance?.ShowPopupAirdrop(this);
    }

    public override void UsedSkill()
    {
        if (!canUsedSkill) InfoAction();
        else if (IsBattleOn) Use();
    }

    /// <summary>Uses one that the player has or pays for.</summary>
    protected virtual void Use()
    {
        if (_skillItemDBModel.numb > 0) AddOwned(-1);
        else if (TryPay()) numbUsed++;
        else return;
        Fire();
    }

    void Fire()
    {
        IsUsed = true;
        StartCoolDown();
        if (isAirdrop) AirDropManager.Called.Value++;
        InGameSkillManager.GetInstance()?.UsedSkill(skillID);
        UpgradeSkillData();
        OnUsedSkillInGame.Raise(skillID);
    }

    // ---------------------------------------------------------------- for an ad

    protected override int AdsLeft => Math.Max(0, SkillManager.MostAdsADay - SkillManager.AdsToday(skillID));
    public override bool CanWatchAd => base.CanWatchAd && counterTime <= 0 && AdsLeft > 0;

    protected override void EndVideoAds()
    {
        SkillManager.CountAd(skillID);
        Fire();
    }
}
