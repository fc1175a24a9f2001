/*
 * Drives the event's popup from two sources: the server's record decides whether a fight can start
 * and fills the ranking, the wallet decides the ticket timer. LoadListTop redraws the round after
 * server news and after a change of view. OnChangeTier previews a tier, and FightBossAction checks
 * round and tickets before it hands that tier on.
 */
namespace Grimhold;

/// <summary>The popup of the boss event at home: the round and its tiers, the ranking, and what boss points buy.</summary>
public sealed class BossTabUI : Component
{
    public enum View { Fight, Ranking, Exchange }

    const float FigureHeight = 380;

    public Countdown timerTicketObj;
    public Node fightView, rankingView, exchangeView, ownLine;

    public BossRoundClock roundClock;
    public List<Toggle> listTigerToggle;
    public Figure bossFigure;
    public StarRow stars;
    public Label lblTier, lblHp, lblDMG, lblPoints, lblLast;
    public Node btnGoObj, statusObj, offlineObj;
    public Label lblWhyNot;

    public RankBoard board;
    public Sprite damageSign;
    public Label lblMyDamage, lblMyRank;
    public Node btnLogin;

    /// <summary>
    /// Counts from 1, while the toggles count from 0.
    /// </summary>
    int curTier = 1;

    static bool IsRunning => BossEventServerControl.GetInstance().bossEventServerModel is { status: BossEventServerModel.Status.Running };

    protected override void OnCreated()
    {
        var server = BossEventServerControl.GetInstance();
        // The popup opens on the tier last chosen, held within the toggles: with five of them, 7
        // becomes 5 and 0 becomes 1.
        curTier = Math.Clamp(Game.bossTier, 1, listTigerToggle.Count);
        // The tier is taken over just once; a popup created later starts at 1 unless another tier
        // has been chosen by then.
        Game.bossTier = 1;
        Watch(server.Changed, LoadListTop);
        Watch(Wallet.Changed, ShowTickets);
        // A changed save can mean another account, so the round and rank are asked for again.
        Watch(SaveGameVelmoraManager.Changed, server.ReloadDataFromServer);
    }

    protected override void OnEnabled()
    {
        // The toggle is set without raising its event, so the tier is shown by the call below.
        listTigerToggle[curTier - 1].SetSilently(true);
        OnChangeTier(curTier, true);
    }

    public void OnView(View view, bool isOn)
    {
        // The view that is left reports too, with isOn false; only the one that is entered counts.
        if (!isOn) return;
        fightView.IsOn = view == View.Fight;
        rankingView.IsOn = view == View.Ranking;
        exchangeView.IsOn = view == View.Exchange;
        ownLine.IsOn = view != View.Exchange;
        // The board is filled only while its view is on, so it has to be loaded on entering.
        LoadListTop();
    }

    public void OnChangeTier(int tier, bool isOn)
    {
        if (!isOn) return;
        // A fresh fight of the tier, made only to read its figures; nothing is begun.
        var fight = new BossEventFight(curTier = tier);
        lblTier.Text = Texts.Format("boss_event_tier", tier);
        stars.Show(tier);
        lblHp.Text = OstrelHelper.FormatNumber(Math.Floor(fight.NextBoss.Blood));
        lblDMG.Text = OstrelHelper.FormatNumber(Math.Floor(fight.NextBoss.Damage));
        lblPoints.Text = OstrelHelper.FormatNumber(fight.Tier.bossPoint);
        lblLast.Text = OstrelHelper.FormatNumber(Math.Floor(BossDamageDBAssetData.GetBossDamage(tier)));
        // Tiers count from 1 and bosses from 0, so tier 1 shows the boss of index 0.
        bossFigure.Look = Game.GetEnemyEndlessWithID(BossEventFight.BossOf(tier - 1))!.spritePath;
        bossFigure.Play("idle", loop: true);
        // Scales each boss to the same height: bounds 760 high give a scale of 0.5. The look must
        // be set before, as the bounds depend on it.
        bossFigure.Node.Scale = new(FigureHeight / bossFigure.LocalBounds.Size.Y);
    }

    // ---------------------------------------------------------------- the round

    void LoadListTop()
    {
        var server = BossEventServerControl.GetInstance();
        var record = server.bossEventServerModel;
        roundClock.Show();
        btnGoObj.IsOn = IsRunning;
        statusObj.IsOn = !IsRunning;
        // The offline sign appears only over an older record; without one, lblWhyNot tells of the
        // missing server.
        offlineObj.IsOn = server.IsCutOff && record is not null;
        // A known record means the round isn't running, without one the server either failed or
        // hasn't answered yet. The text shows only while the button is hidden.
        if (record is not null) lblWhyNot.Term = "boss_event_closed";
        else if (server.IsCutOff) lblWhyNot.Term = "pvp_no_server";
        else lblWhyNot.Term = "loading";

        // Without an account there is no rank to show, so the login button takes its place.
        bool hasAccount = SaveGameController.PlayerSave.UserId.Length > 0;
        (btnLogin.IsOn, lblMyRank.Node.IsOn) = (!hasAccount, hasAccount);
        lblMyDamage.Text = Texts.Format("boss_event_damage",
            OstrelHelper.FormatNumber(Math.Floor(BossEventServerAssetData.GetBossEventTotalDMG())));
        lblMyRank.Text = record?.RankText is { } rank ? $"#{rank}" : Texts.Get("un_rank");

        if (!rankingView.IsOn) return;
        // A record is shown even when the last question failed; only without one does the board
        // tell of failure or waiting.
        if (record is not null) board.Show(record.topList.ConvertAll(row => row.OnBoard()), damageSign);
        else if (server.IsCutOff) board.ShowFailure();
        else board.ShowWaiting();
    }

    public void LoginAction() => Main.ShowPopupProfile(autologin: true);

    // ---------------------------------------------------------------- tickets

    public void ShowTickets()
    {
        // Refill also books the tickets that time has brought. It gives null when there are enough
        // or no connection, and the timer is then hidden.
        var next = BossTickets.Refill();
        timerTicketObj.Node.IsOn = next is not null;
        if (next is { } moment) timerTicketObj.To(moment, seconds => $"+1  {OstrelHelper.ForMatTimeCounterPVPSeason(seconds)}");
    }

    public void FightBossAction()
    {
        // The round may have ended since the button was drawn; redrawing then replaces it with the
        // status.
        if (!IsRunning) LoadListTop();
        else if (Wallet.CanPay(BossTickets.OfFight)) GamePopupController.instance?.ShowPopupBossPlay(curTier);
        else GamePopupController.instance?.ShowPopupOutOfTickets(FightBossAction);
    }
}
