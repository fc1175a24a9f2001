using System.Globalization;
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Asks the game server for what its operator has left for this device, whenever the player has come home. Each gift stands in the ledger:
/// if its castle gives way to the player's other one, it comes along, once.
/// </summary>
sealed class CheckResourceController : HomePopup
{
    const string Tickets = "boss";

    static readonly (string Key, BonusItems.BonusItemType Kind)[] moneys =
        [("coin", Coins), ("gem", Gem), ("rp", ResearchPoint), ("scrap", Scrap)];

    public override int Order => Gift;
    public override bool IsDue => OstrelHelper.checkInternetAvail() || LostOrders.Gifts.Count > 0;

    public override void Show()
    {
        GrantWaiting();
        CheckResource();
    }

    /// <summary>Asks the server for gifts. It names each only once, so it is granted wherever the player is by then.</summary>
    public static void CheckResource() => GameServer.Post(SaveGameConfig.CHECK_RESOURCE_URL, new()
    {
        [Request.Key.DEVICE_TOKEN] = Device.Id,
        [Request.Key.DEVICE_TYPE] = $"{SaveGameConfig.deviceType}",
        ["sckey"] = SaveGameConfig.SC_KEY
    }).Then(reply =>
    {
        if (reply is not { IsOk: true }) return;
        var parts = moneys.Select(money => money.Key).Append(Tickets).Select(key => (Key: key, Amount: reply.Whole(key, 1)))
            .Where(part => part.Amount is not null).Select(part => $" {part.Key}={part.Amount}").ToList();
        if (parts.Count == 0) return;
        LostOrders.Gifts = [.. LostOrders.Gifts, $"gift-{Guid.NewGuid():N}{string.Concat(parts)}"];
        GrantWaiting();
    });

    /// <summary>Grants the gifts that have not come into this castle yet, and shows them together.</summary>
    static void GrantWaiting()
    {
        if (LostOrders.Gifts is not [_, ..] waiting) return;
        var ledger = IAPStoreManager.GetInstance();
        var amounts = new Dictionary<string, long>();
        foreach (var gift in waiting.Where(gift => !ledger.WasGranted(gift)).Distinct().ToList())
        {
            ledger.NewIAPTransaction(gift, LostOrders.GiftPack, "");
            foreach (var part in gift.Split(' ').Skip(1).Select(part => part.Split('=')))
                if (part is [var key, var text] && long.TryParse(text, CultureInfo.InvariantCulture, out long amount) && amount > 0)
                    amounts[key] = amounts.GetValueOrDefault(key) + amount;
        }
        LostOrders.Gifts = [];
        Give(amounts);
    }

    static void Give(Dictionary<string, long> amounts)
    {
        if (amounts.Count == 0) return;
        foreach (var (key, kind) in moneys)
            if (Of(key) is > 0 and var amount) GameItemManager.GetInstance().Grant(new(kind, 0, amount), CurrencySource.ServerSend);
        int tickets = (int)Math.Min(Of(Tickets), int.MaxValue);
        if (tickets > 0)
            BossTicketDBAssetData.SetBossTicket((int)Math.Min((long)BossTicketDBAssetData.GetBossTicket() + tickets, int.MaxValue));
        if (GameTabbar.instance is null) Main.ShowAlertAutoHide(Texts.Get("server_gift"));
        else
        {
            if (tickets > 0) Main.ShowPopupAddBossTicket(tickets);
            if (moneys.Any(money => Of(money.Key) > 0))
                Main.ShowPopupAddMoney(Of("coin"), Of("gem"), Of("scrap"), 0, Of("rp"), Texts.Get("server_gift"));
        }

        long Of(string key) => amounts.GetValueOrDefault(key);
    }
}
