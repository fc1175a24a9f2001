namespace Grimhold;

/// <summary>Fetches the purchases that the server's operator has left for this device, whenever the player has come home.</summary>
sealed class LostPurchases : HomePopup
{
    public override int Order => Gift;
    public override bool IsDue => OstrelHelper.checkInternetAvail();

    /// <summary>The server names one purchase at a time, and only once.</summary>
    public override void Show() => Ask().Then(reply =>
    {
        if (reply is not { IsOk: true } || !IAPMoneyController.Instance().GrantLost(reply.Text("data") ?? "")) return;
        Main.ShowAlertAutoHide(Texts.Get("purchase_delivered"));
        Show();
    });

    public static ServerCall Ask() => GameServer.Post(SaveGameConfig.IAP_CHECK_LOST, new()
    {
        [Request.Key.DEVICE_TOKEN] = Device.Id,
        [Request.Key.DEVICE_TYPE] = $"{SaveGameConfig.deviceType}",
    });
}
