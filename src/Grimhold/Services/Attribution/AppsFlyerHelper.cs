/*
 * Listens for the conversion data of the attribution service and acts on it. Start hands over the
 * callback; when the data arrives, the callback stores the player's group, registers the device if
 * there is a campaign, and reports the invitation if there is a referrer. The two posts to the
 * game server are independent of each other, and their replies are logged. ReportPurchase stands
 * apart and needs no conversion data.
 */
using System.Text;

namespace Grimhold;

/// <summary>Sorts the player into a group by how he came to the game, and tells the game server of campaign and invitation.</summary>
public static class AppsFlyerHelper
{
    /// <summary>The names of the parameters of an invite link.</summary>
    public const string Referrer = "af_referrer_uid", InviteAction = "QuorlAction";

    const int ByPurchases = 1, Organic = 2, ByInstalls = 3;

    public static void Start() => Platform.Now.Attribution?.Start(onConversionDataSuccess);

    public static void onConversionDataSuccess(string conversionData)
    {
        if (ServerReply.Parse(Encoding.UTF8.GetBytes(conversionData)) is not { } data)
        {
            Log.Line("the conversion data is not understood");
            return;
        }
        // In lower case, so that GroupOf finds its marks however the campaign is spelled.
        var campaign = data.Text("campaign")?.ToLowerInvariant();
        GamePlayerRefUtil.setUserGroup(GroupOf(campaign));
        if (campaign is not null) RegisterDevice(campaign);
        if (data.Text(Referrer) is { Length: > 0 } referrer) SendInvitePostback(referrer, data.Text(InviteAction) ?? "");
    }

    static int GroupOf(string? campaign)
    {
        if (campaign is null) return Organic;
        // The marks need both underscores: "summer_cpp_video" counts as ByPurchases, but
        // "cpp_video" as ByInstalls.
        return campaign.Contains("_cpp_") || campaign.Contains("_roas_") ? ByPurchases : ByInstalls;
    }

    static void RegisterDevice(string data) => GameServer.Post(SaveGameConfig.DEVICE_REGISTER, new()
    {
        [Request.Key.DEVICE_TOKEN] = Device.Id,
        ["data"] = StringToolbox.Base64EncodeString(data),
        ["scKey"] = SaveGameConfig.SC_KEY
    }).Then(reply => Log.Line($"RegisterDevice==>{Outcome(reply)}"));

    static void SendInvitePostback(string referUDID, string action) => GameServer.Post(SaveGameConfig.INVITE_POST_BACK, new()
    {
        ["quorl_receive_uid"] = Device.Id,
        [Referrer] = referUDID,
        ["quorl_action"] = action,
        ["scKey"] = SaveGameConfig.SC_KEY
    }).Then(reply =>
    {
        Log.Line($"SendInvitePostback==>{Outcome(reply)}");
        // The invitation is noted in the preferences after the server has accepted it; a refusal
        // or a network error leaves them as they were.
        if (reply is not { IsOk: true }) return;
        Prefs.SetInt("QuorlInvite", 1);
        Prefs.Save();
    });

    static string Outcome(ServerReply? reply)
    {
        // A null reply means that no answer came, which is told apart from a refusal by the
        // server.
        if (reply is null) return "Network Error";
        if (reply.IsOk) return "Success";
        return $"Refused: {reply.Status}";
    }

    /// <summary>Reports a purchase. A service that fails never stops a grant.</summary>
    public static void ReportPurchase(Tariff bought)
    {
        try
        {
            Platform.Now.Attribution?.SendEvent("af_purchase",
                new("af_revenue", OstrelHelper.GetAppsflyerRevenue(bought.storePrice)), new("af_content_id", bought._productID),
                new("af_currency", bought.isoCurrencyCode));
        }
        catch (Exception e) { Log.Error("reporting a purchase", e); }
    }
}
