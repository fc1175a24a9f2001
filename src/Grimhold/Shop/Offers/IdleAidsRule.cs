namespace Grimhold;

/// <summary>
/// The packs of what a battle does by itself: speed and tapping without end, more hands, and heroes who buy their own levels.
/// </summary>
sealed class IdleAidsRule : PackRule
{
    public const int Bundle = 1000, FirstHand = 1100, FirstUpgrade = 6000;

    static bool IsHand(int pack) => pack is >= FirstHand and <= 1102;
    static bool IsUpgrade(int pack) => pack is >= FirstUpgrade and <= 6003;

    public override bool Covers(int packID) => packID == Bundle || IsHand(packID) || IsUpgrade(packID);
    public override bool IsForGood => true;

    public override void Grant(Purchase purchase)
    {
        if (IsUpgrade(purchase.PackID)) AutoUpdateDBAssetData.SetAutoUpgradeStatus(1, purchase.PackID - FirstUpgrade);
        else if (IsHand(purchase.PackID))
            AutotapNumbSaveData.SetNumbAutoTap(Math.Min(AutotapNumbSaveData.GetNumbAutotap() + 1, AutotapManager.MostHands - 1));
        else
        {
            AddSpeed(TimeBank.Unlimited);
            AddTapping(TimeBank.Unlimited);
        }
    }

    public override bool Show(Purchase purchase)
    {
        if (IsUpgrade(purchase.PackID)) AutoUpgradeHeroManager.instance?.UpdateData(purchase.PackID - FirstUpgrade, ads: false);
        else AutotapManager.instance?.ReloadUI();
        Scene.Single<BtnAutotapUI>()?.ReloadUI();
        SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
        Main.ShowAlertAutoHide(Texts.Get(purchase.Pack!.description));
        return true;
    }

    // A running battle holds its seconds itself, and would write them over those of the save.

    public static void AddSpeed(int seconds)
    {
        if (X2SpeedDBAccess.instance is { } bank) bank.AddX2Time(seconds);
        else TimeBank.AddToSave(GameConstant.X2SPEED_SAVE_KEY, seconds);
    }

    public static void AddTapping(int seconds)
    {
        if (AutotapControl.instance is { } bank) bank.AddTabTime(seconds);
        else TimeBank.AddToSave(GameConstant.AUTO_TAB, seconds);
    }
}
