/*
 * Pages through the weekly gifts and claims the one that is due. LoadPrizeWeek sets curWeek before
 * anything else, because IsClaimable and Fill read it; it gets the current week when Days.Begun is
 * raised and a neighbouring one from the arrows. The claim button grants a gift only on the
 * current week's page and elsewhere just closes the popup. On the day of the set it opens
 * RareSetUI instead, which claims by itself and closes this popup through a callback.
 */
using static Grimhold.WeeklyGift;

namespace Grimhold;

/// <summary>The popup of the weekly gifts, a week to a page.</summary>
public sealed class NewDailyGiftUI : Component
{
    const int Rare = 3, Epic = 4;

    public List<DailyBonusItemUI> listDailyBonusItem;
    public Label lblClaim, lblWeek, lbl7DayWorth;
    public Button btnNextWeek, btnPrevWeek;
    public Figure day7Allies;
    public Sprite sprRareSet, sprRandomAlly;

    int curWeek;

    /// <summary>
    /// False on the page of another week even while a gift waits, so a gift is claimed only from
    /// the page that shows it.
    /// </summary>
    bool IsClaimable => CanClaim && curWeek == Week;

    protected override void OnCreated() => Watch(Days.GetInstance().Begun, () => LoadPrizeWeek(Week));

    public void NextWeek() => LoadPrizeWeek(Math.Min(curWeek + 1, Weeks));
    public void PrevWeek() => LoadPrizeWeek(Math.Max(curWeek - 1, 1));

    void LoadPrizeWeek(int week)
    {
        curWeek = week;
        btnPrevWeek.IsInteractable = week > 1;
        btnNextWeek.IsInteractable = week < Weeks;
        lblWeek.Text = Texts.Format("week_number", week);
        lblClaim.Term = IsClaimable ? "claim" : "close";
        for (int day = 1; day <= DaysOfWeek; day++) Fill(listDailyBonusItem[day - 1], day);
        lbl7DayWorth.Text = Texts.Format("gift_worth", week <= 2 ? "19.99" : "9.99");
        // RewardOf has an ally for this day in every week, so it is not null here; the reward's Id
        // picks the figure.
        day7Allies.Look = Definitions.Get<ListCharacter>("gameAllies").Get(RewardOf(week, AllyDay)!.Value.Id)!.spritePath;
        day7Allies.Play("idle", loop: true);
    }

    void Fill(DailyBonusItemUI cell, int day)
    {
        var state = StateOf(curWeek, day);
        // Null means a gift that is not fixed yet: on day 2 the set to be chosen, on day 3 the
        // ally drawn at the claim. The epic day has a reward too, so its case must stand before
        // the general one.
        switch (RewardOf(curWeek, day))
        {
            case null when day == SetDay: cell.SetItemPrize(day, state, sprRareSet, Rare, "rare_set"); break;
            case null: cell.SetItemPrize(day, state, sprRandomAlly, Rare, "random_allies"); break;
            case { } item when day == EpicDay:
                cell.SetItemPrize(day, state, GamePrefabsManager.instance.GetRewardSprite(item)!, Epic,
                    curWeek switch { 1 => "epic_armor", 3 => "epic_artifact", _ => "epic_weapon" });
                break;
            case { } reward: cell.SetDailyBonusItem(day, state, reward); break;
        }
    }

    public void ClaimDailyGift()
    {
        // WeeklyGift.Claim refuses a call without a choice on this day, so the player is sent to
        // the sets first.
        if (IsClaimable && Day == SetDay) ShowListRareEquipment();
        else
        {
            this.CloseOwnPopup();
            if (IsClaimable) Claim();
        }
    }

    /// <summary>Opens the sets of equipment. Only on their day can one be chosen; on others they can be looked at.</summary>
    public void ShowListRareEquipment() => RareSetUI.Open(IsClaimable && Day == SetDay, claimed: this.CloseOwnPopup);
}
