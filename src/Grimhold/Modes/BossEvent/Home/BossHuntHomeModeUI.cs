/*
 * Shows the event's state, rank and points on the Fight tab, and opens its popup on a tap. News of
 * the round redraws the plate, while a change in the wallet redraws just the points.
 */
namespace Grimhold;

/// <summary>The plate on the Fight tab that leads to the boss event, or says when it opens.</summary>
public sealed class BossHuntHomeModeUI : Component
{
    static readonly Color idle = new(0.4509804f, 0.4509804f, 0.4509804f);

    public Label lblRank, lblBossPoint, lblUnlock;
    public Node lockObj, openObj;
    public Image imgThumb;
    public BossRoundClock roundClock;

    protected override void OnCreated()
    {
        Watch(BossEventServerControl.GetInstance().Changed, ReloadUI);
        Watch(Wallet.Changed, ShowPoints);
    }

    void ReloadUI()
    {
        bool isUnlock = BossEventFight.IsUnlocked;
        (lockObj.IsOn, openObj.IsOn) = (!isUnlock, isUnlock);
        lblUnlock.Text = BossEventFight.Condition;
        // While the event is locked the record counts as missing, so the plate is greyed and
        // unranked whatever the server has told.
        var record = isUnlock ? BossEventServerControl.GetInstance().bossEventServerModel : null;
        // Only a running round gives the picture its full colour; one that is coming, over or
        // unknown leaves it grey.
        imgThumb.Tint = record is { status: BossEventServerModel.Status.Running } ? Color.White : idle;
        lblRank.Text = record?.RankText is { } rank ? Texts.Format("boss_event_rank", rank) : Texts.Get("un_rank");
        if (isUnlock) roundClock.Show();
    }

    void ShowPoints() => lblBossPoint.Text = OstrelHelper.FormatNumber(Math.Floor(Currency.BossPoints.Balance));

    public void BossHunterAction() => GamePopupController.instance?.ShowPopupBoss();
}
