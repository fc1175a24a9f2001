namespace Grimhold;

/// <summary>The popup of the golden wheel, each turn of which is bought in the store.</summary>
public sealed class GoldenWheelUI : LuckySpinWheel
{
    /// <summary>The pictures of the prizes, in the order of the sectors.</summary>
    public List<Sprite> pictures;
    public PackButton btnBuy;

    protected override void OnEnabled()
    {
        btnBuy.Pack = LuckySpin.Data.packID;
        foreach (var (sector, prize, picture) in wheel.sectors.Zip(LuckySpin.Data.listPrizeGolden, pictures))
            sector.Show(picture, prize switch
            {
                { packID.Count: > 0, numb: > 0 } => Texts.Get("spin_all"),
                { packID.Count: > 0 } => Texts.Get("spin_set"),
                { numb: > 0 } => $"x{prize.numb}",
                _ => OstrelHelper.FormatGameMoney(GoldenSpin.CoinsOf(prize) + prize.gem)
            });
    }

    public void SpinGoldLuckyspin() => startWheel(GoldenSpin.GetInstance().Sector, GoldenSpin.GetInstance().Prize!);

    public void BackAction() => Main.ShowPopupLuckySpin();
}
