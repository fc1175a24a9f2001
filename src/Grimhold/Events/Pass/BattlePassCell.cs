/*
 * Shows one step's free or golden prizes, with lock and claim state asked of the pass, in copies
 * of the first prize view.
 */
namespace Grimhold;

/// <summary>The cell with the prizes of one track at one step.</summary>
public sealed class BattlePassCell : Component
{
    const float Largest = 140;

    /// <summary>
    /// Needs at least one entry: the first is the template for copies, and its parent is scaled.
    /// </summary>
    public List<PassPrizeUI> listBonusItem;
    public Node canClaimOBj;

    public void SetData(EventPass pass, BattlePassAssetModel step, bool isGoldenPass)
    {
        var prizes = isGoldenPass ? step.listGoldenPassItem : step.listFreePassItem;
        Node.IsOn = prizes.Count > 0;
        bool isLock = pass.IsLocked(step, isGoldenPass), canClaim = pass.CanClaim(step, isGoldenPass);
        canClaimOBj.IsOn = canClaim;
        var holder = listBonusItem[0].Node.Parent!;
        holder.Scale = new(EdgeOf(prizes.Count, isGoldenPass) / Largest);
        while (listBonusItem.Count < prizes.Count) listBonusItem.Add(listBonusItem[0].Copy(holder));
        // Goes over surplus views too, so that those of an earlier, longer list go dark.
        for (int i = 0; i < listBonusItem.Count; i++)
        {
            listBonusItem[i].Node.IsOn = i < prizes.Count;
            // Unlocked yet not claimable means already claimed.
            if (i < prizes.Count) listBonusItem[i].Show(Reward.Of(prizes[i]), isLock, isClaim: !isLock && !canClaim);
        }
    }

    static float EdgeOf(int prizes, bool isGoldenPass) => (prizes, isGoldenPass) switch
    {
        (1, _) or (2, true) => Largest,
        (2, false) or (3, true) => 120,
        (_, true) => 100,
        _ => 90
    };
}
