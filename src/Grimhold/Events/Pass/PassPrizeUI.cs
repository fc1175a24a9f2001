namespace Grimhold;

/// <summary>The cell of one prize of a pass.</summary>
public sealed class PassPrizeUI : Component
{
    const float Taken = 0.55f;

    public ItemBonusPackUI prize;
    public Node lockObj, claimedObj;

    public void Show(Reward reward, bool isLock, bool isClaim)
    {
        prize.Show(reward);
        prize.Get<CanvasGroup>()!.Alpha = isClaim ? Taken : 1;
        lockObj.IsOn = isLock;
        claimedObj.IsOn = isClaim;
    }

    /// <summary>Claims the prize, if it waits: on the lunar pass it is a claim button, too. Any other tells what it is.</summary>
    public void ClaimItem()
    {
        if (!lockObj.IsOn && !claimedObj.IsOn && Node.GetAbove<EventPassUI>() is { isLunar: true } page) page.ClaimListItem();
        else DetailGameItemController.Open(prize.Shown);
    }
}
