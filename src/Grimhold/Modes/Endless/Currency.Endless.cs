namespace Grimhold;

public sealed partial class Currency
{
    /// <summary>The points of the road's run, which buy its boosters.</summary>
    public static readonly Currency BoosterPoints = new("ui/icon_clock", () => EndlessManager.Row.endlessPoint, (amount, _) =>
    {
        EndlessManager.Row.endlessPoint -= (int)amount;
        EndlessManager.SaveRow();
    }, "alert_no_endless_point");
}
