using System.Globalization;
using System.Text;
using static Grimhold.BossEventServerAssetData;

namespace Grimhold;

/// <summary>
/// Knows the round of the boss event, and the player's damage in it. The save holds the last answer and the total, so both are known
/// without a server; a total counts as sent once the server has said so.
/// </summary>
public sealed class BossEventServerControl : Store<BossEventServerControl>
{
    /// <summary>The largest damage that a server takes.</summary>
    public const double MostDamage = 9e18;

    ServerCall? fetch;
    bool isStale;

    /// <summary>
    /// The account for which the damage was sent since the start. No save keeps it: another server, or one that comes from a backup, can
    /// have an account of the same number and lack the damage.
    /// </summary>
    string sentFor = "";

    /// <summary>The round as it was last told; none as long as no server has ever answered.</summary>
    public BossEventServerModel? bossEventServerModel { get; private set; }

    /// <summary>Tells whether the last question found no server, or one that talks nonsense.</summary>
    public bool IsCutOff { get; private set; }

    /// <summary>Raised when a question has been answered, or has failed.</summary>
    public Signal Changed { get; } = new();

    static bool HasSession => SaveGameController.PlayerSave.IsOpen;

    protected override void Load() =>
        bossEventServerModel = BossEventServerModel.Read(ServerReply.Parse(Encoding.UTF8.GetBytes(GetBossEventServerData())));

    // ---------------------------------------------------------------- the round

    /// <summary>Asks for the round, and then sends what damage the server lacks. Without an account the round is told unranked.</summary>
    public void ReloadDataFromServer()
    {
        if (!OstrelHelper.checkInternetAvail()) Take(null);
        else if (fetch is { IsDone: false }) isStale = true;
        else if (HasSession) GetBossEventData();
        else (fetch = GameServer.SignIn()).Then(_ => GetBossEventData());
    }

    void GetBossEventData()
    {
        isStale = false;
        fetch = GameServer.Post(SaveGameConfig.BOSS_EVENT, new() { [Request.Key.USER_ID] = HasSession ? GameServer.SignedUserId : "-1" });
        fetch.Then(Take);
    }

    void Take(ServerReply? reply)
    {
        var record = BossEventServerModel.Read(reply);
        IsCutOff = record is null;
        Changed.RaiseLater();
        if (record is null)
        {
            if (reply is not null) Log.Once("Boss Event error==> the answer tells of no round");
            return;
        }
        bossEventServerModel = record;
        SetBossEventServerData(reply!.ToString());
        if (GetBossEventRound() != record.round) SetBossEventRound(record.round);
        if (isStale) GetBossEventData();
        else if (HasSession) SendBossDMGToServer();
    }

    // ---------------------------------------------------------------- the damage

    public void SendBossDMGToServer()
    {
        double total = GetBossEventTotalDMG();
        if (!OstrelHelper.checkInternetAvail() || bossEventServerModel is not { round: var round } || IsSent(total)) return;
        string sender = "";
        GameServer.Ask(SaveGameConfig.BOSS_UPLOAD_SCORE, userId =>
        {
            sender = SaveGameController.PlayerSave.UserId;
            return FormOf(userId, round, total, Profile.GetTotalDPS());
        }).Then(reply =>
        {
            // What was dealt meanwhile, or belongs to a newer round, has not been sent with this.
            if (reply is not { IsOk: true } || GetBossEventRound() != round) return;
            SetBossEventLastDamage(Math.Max(total, GetBossEventLastSendTotalDMG()));
            sentFor = sender;
            ReloadDataFromServer(); // for the new rank
        });
    }

    /// <summary>Tells whether the server knows the damage. Who links an account or changes it takes his damage along.</summary>
    bool IsSent(double total) =>
        total == GetBossEventLastSendTotalDMG() && sentFor == SaveGameController.PlayerSave.UserId;

    static Form FormOf(string userId, int round, double damage, double dps) => Request.Sign(new()
    {
        ["txRef"] = Request.GenReference(),
        ["userId"] = userId,
        ["eventId"] = round.ToString(CultureInfo.InvariantCulture),
        ["damage"] = Whole(damage),
        ["totalDPS"] = Whole(dps)
    }, "userId", "eventId", "damage", "txRef");

    static string Whole(double number) => Math.Floor(Math.Min(number, MostDamage)).ToString(CultureInfo.InvariantCulture);
}
