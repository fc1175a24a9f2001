/*
 * Shows the state of one gift whenever the page reloads it, and passes a claim up to the page with
 * the index kept from that reload.
 */
namespace Grimhold;

/// <summary>The cell of a gift below the tree.</summary>
public sealed class XMasGiftUI : Component
{
    public Node closedObj, claimObj, readyObj, notifi, handClaim;
    public Label lblDeer;

    int curGift;

    /// <param name="isPointedAt">The hand shows one gift at a time.</param>
    public void ReloadData(int index, bool isPointedAt)
    {
        var christmas = XMasEventManager.GetInstance();
        curGift = index;
        lblDeer.Text = $"{christmas.numbDeerValue[index]}";
        claimObj.IsOn = christmas.IsClaimed(index);
        closedObj.IsOn = !claimObj.IsOn;
        readyObj.IsOn = notifi.IsOn = christmas.CanClaim(index);
        handClaim.IsOn = isPointedAt;
        // A pulse from an earlier reload may have left the cell enlarged, so it is stopped and
        // undone before a due gift pulses anew.
        Node.StopTweens();
        Node.Scale = Vector2.One;
        if (readyObj.IsOn) Node.ScaleTo(1.02f, 0.5f).Loops(backAndForth: true).Real();
    }

    public void ClaimPrize() => Node.GetAbove<XMasEventUI>()?.ClaimPrize(curGift);
}
