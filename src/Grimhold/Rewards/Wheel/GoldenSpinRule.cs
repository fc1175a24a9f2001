namespace Grimhold;

/// <summary>The packs of golden spins. The prize comes with the purchase; if the wheel is there to be seen, it turns to it first.</summary>
sealed class GoldenSpinRule : PackRule
{
    public override bool Covers(int packID) => packID == LuckySpin.Data.packID;

    public override void Grant(Purchase purchase) => GoldenSpin.GetInstance().Spin();

    public override bool Show(Purchase purchase)
    {
        if (Main.OpenGoldenWheel is { isWheel: false } wheel) wheel.SpinGoldLuckyspin();
        else GoldenSpin.GetInstance().Prize!.Show();
        return true;
    }
}
