namespace Grimhold;

/// <summary>
/// The button of a barrier, which is dragged onto the street, and paid when it stands there. Every other one after the first costs gems.
/// </summary>
public sealed class BarrierInGameUI : BattleItemButton
{
    public int barrierID => Data.barrierID;

    public override Price Price =>
        numbUsed > 0 && numbUsed % 2 == 0 ? Price.Gems(Data.gemPrize) : Price.Coins((double)Data.coinsPrice * (numbUsed + 1));

    protected override bool IsDragged => true;

    public override void UsedSkill() => ShowBarrier();

    public void ShowBarrier()
    {
        if (IsLocked) InfoAction();
        else if (IsBattleOn && (_skillItemDBModel.numb > 0 || RequirePrice())) InGameSupportManager.GetInstance()?.ShowBarrier(barrierID);
    }

    /// <summary>Takes one barrier, or its price. False if the money went elsewhere while it was dragged.</summary>
    public bool FinishBuyBarrier()
    {
        if (_skillItemDBModel.numb > 0) AddOwned(-1);
        else if (TryPay()) numbUsed++;
        else return false;
        UpgradeSkillData();
        return true;
    }

    protected override void EndVideoAds() => AddOwned(1);
}
