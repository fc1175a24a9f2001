/*
 * Adds five draws to PerkRoll.DrawsLeft when pack 502 is granted, and shows the draws left in an
 * alert.
 */
namespace Grimhold;

sealed class PerkDrawsPack : PackRule
{
    const int Id = 502, Draws = 5;

    public override bool Covers(int packID) => packID == Id;

    public override void Grant(Purchase purchase) => PerkRoll.DrawsLeft += Draws;

    public override bool Show(Purchase purchase)
    {
        Main.ShowAlertAutoHide(Texts.Format("perk_draws_left", PerkRoll.DrawsLeft));
        return true;
    }
}
