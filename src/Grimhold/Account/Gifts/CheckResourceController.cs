using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Asks the game server for what its operator has left for this device, whenever the player has come home.</summary>
sealed class CheckResourceController : HomePopup
{
    public override int Order => Gift;
    public override bool IsDue => OstrelHelper.checkInternetAvail();

    public override void Show() => CheckResource();

    /// <summary>Asks the server for gifts. It names each only once, so it is granted wherever the player is by then.</summary>
    public static void CheckResource() => GameServer.Post(SaveGameConfig.CHECK_RESOURCE_URL, new()
    {
        [Request.Key.DEVICE_TOKEN] = Device.Id,
        [Request.Key.DEVICE_TYPE] = $"{SaveGameConfig.deviceType}",
        ["sckey"] = SaveGameConfig.SC_KEY
    }).Then(reply =>
    {
        if (reply is { IsOk: true }) Grant(reply);
    });

    static void Grant(ServerReply reply)
    {
        int tickets = (int)Math.Min(reply.Whole("boss", 0) ?? 0, int.MaxValue);
        if (tickets > 0)
            BossTicketDBAssetData.SetBossTicket((int)Math.Min((long)BossTicketDBAssetData.GetBossTicket() + tickets, int.MaxValue));
        long coins = Give(Coins, "coin"), gems = Give(Gem, "gem"), points = Give(ResearchPoint, "rp"), scrap = Give(Scrap, "scrap");
        bool hasMoney = coins > 0 || gems > 0 || points > 0 || scrap > 0;
        if (!hasMoney && tickets == 0) return;
        if (GameTabbar.instance is null) Main.ShowAlertAutoHide(Texts.Get("server_gift"));
        else
        {
            if (tickets > 0) Main.ShowPopupAddBossTicket(tickets);
            if (hasMoney) Main.ShowPopupAddMoney(coins, gems, scrap, 0, points, Texts.Get("server_gift"));
        }

        long Give(BonusItems.BonusItemType kind, string key)
        {
            if (reply.Whole(key, 1) is not { } amount) return 0;
            GameItemManager.GetInstance().Grant(new(kind, 0, amount), CurrencySource.ServerSend);
            return amount;
        }
    }
}
