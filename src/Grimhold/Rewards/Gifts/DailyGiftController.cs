/*
 * Shows the gifts of the list and draws them again when Days.Begun is raised. A claim grants and
 * saves the gift in GiftList first, then redraws the cells, and only then starts the flight, which
 * is mere show and grants nothing. A loot box gets no flight, so the popup is not closed from
 * here.
 */
namespace Grimhold;

/// <summary>The popup with the list of gifts. Today's flies into the box, and then the popup closes.</summary>
public sealed class DailyGiftController : Component
{
    const float Comes = 0.5f, Stays = 1, Goes = 0.4f;

    public List<DailyBonusItemUI> listItemUIObj;
    public RewardCell bonusItemObj;
    public Node boxPos, lblTomorrow;
    public Button btnClaim;

    protected override void OnCreated() => Watch(Days.GetInstance().Begun, Show);

    void Show()
    {
        for (int day = 1; day <= listItemUIObj.Count; day++)
        {
            var cell = listItemUIObj[day - 1];
            // Cells beyond the last gift are hidden and left unfilled, since RewardOf would index
            // past the list.
            cell.Node.IsOn = day <= GiftList.Gifts.Count;
            if (cell.Node.IsOn) cell.SetDailyBonusItem(day, GiftList.StateOf(day), GiftList.RewardOf(day));
        }
        (btnClaim.Node.IsOn, lblTomorrow.IsOn) = (GiftList.CanClaim, !GiftList.CanClaim);
    }

    public void ClaimAction()
    {
        // Taken before the claim, which moves GiftList.Day on: once gift 5 is claimed Day is 6,
        // and the flight would start from the wrong cell.
        var cell = listItemUIObj[GiftList.Day - 1];
        if (GiftList.Claim() is not { } reward) return;
        Show();
        SoundManager.GetInstance().PlaySound(SoundManager.OpenBox, 1);
        if (reward.Kind != BonusItems.BonusItemType.LootBox) Run(ShowBonusItem(reward, cell.rewards.Node));
    }

    IEnumerator<Wait> ShowBonusItem(Reward reward, Node from)
    {
        var flying = bonusItemObj.Node;
        bonusItemObj.Init(reward);
        flying.IsOn = true;
        flying.Scale = Vector2.One;
        flying.WorldPosition = from.WorldPosition;
        flying.ScaleTo(2, Comes).Real();
        flying.MoveToWorld(Node.WorldPosition, Comes).Real();
        // Covers the half second of the approach and one second at rest; the way into the box
        // starts only then.
        yield return Wait.RealSeconds(Comes + Stays);
        flying.ScaleTo(0, Goes).Ease(Ease.InCubic).Real();
        flying.MoveToWorld(boxPos.WorldPosition, Goes).Real();
        yield return Wait.RealSeconds(Goes);
        this.CloseOwnPopup();
    }
}
