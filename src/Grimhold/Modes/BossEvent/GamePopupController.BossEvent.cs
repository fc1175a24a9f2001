/*
 * Opens the boss event's popups at home. The main one opens once the event is unlocked, else an
 * alert tells the condition. The others are handed what they work with: a tier, a prize, or the
 * action to go on with.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    const string Boss = "PopupBoss";

    [Opens(Boss)]
    public void ShowPopupBoss()
    {
        if (BossEventFight.IsUnlocked) Open<PopupController>(Boss);
        else Main.ShowAlert("", BossEventFight.Condition);
    }

    // These follow a tap on that one, so they don't wait.
    public void ShowPopupBossPlay(int tier) => ShowKept("PopupSelectBoss").Get<PopupSelectBossUI>()!.ShowPopupBoss(tier);
    public void ShowPopupOutOfTickets(Action got) => ShowKept("PopupOutOfTickets").Get<PopupOutOfTicketsUI>()!.Show(got);
    public void ShowPopupBossExchange(StarRewardModel prize) =>
        ShowKept("PopupBossExchange").Get<PopupBossExchangeUI>()!.ShowPopupConfirm(prize);
}
