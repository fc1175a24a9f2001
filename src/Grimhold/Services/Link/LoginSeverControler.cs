namespace Grimhold;

/// <summary>
/// Links the save to an account. The login row is written only when it is settled which save stands: if the game ends before
/// that, it is not linked, and so sends nothing over the account's copy.
/// </summary>
public sealed class LoginSeverControler : Store<LoginSeverControler>
{
    /// <summary>What an account's copy holds: the stage to be played, and when it was written.</summary>
    public readonly record struct CloudCopy(int Stage, string Time);

    public const string KEY_LOGINED_FACE = "loginfacebooked";
    const string ChoiceScene = "SynDataScene";
    const string SocialIdKey = "account.socialId", AccountKey = "account.last";
    /// <summary>The name that is sent to keep the account's own: the server takes this for no name.</summary>
    const string KeepName = "Android";

    /// <summary>The copy of an account that has answered, while the player has not said whether it or this save shall stand.</summary>
    public CloudCopy? Undecided { get; private set; }

    /// <summary>The copy as the last login has told of it.</summary>
    CloudCopy? latest;

    /// <summary>The account that had a copy of this save until the player unlinked it.</summary>
    static readonly Stored<string> accountLeft = Stored.Text("account.left");

    public bool HasAccount => SaveGameVelmoraManager.IsLinked || Undecided is not null;

    /// <summary>
    /// Tells whether this save and the account's copy were one once. The copy of a castle that the player gives up for a new one keeps what
    /// was bought for it.
    /// </summary>
    public static bool HasParted => SaveGameVelmoraManager.IsLinked
        && (Save.playerSaveLoginDBModel!.lastimeSync is { Length: > 0 } || accountLeft.Value == Session.UserId);

    static PlayerSaveModel Session => SaveGameController.PlayerSave;

    /// <summary>Who logs in. For a typed name it is the device.</summary>
    static string Token => Prefs.GetText(SocialIdKey) is { Length: > 0 } social ? social : Device.Id;

    /// <summary>The account together with the server's address: another server counts its accounts anew.</summary>
    static string Account => $"{ServiceSettings.GetInstance().Address}#{Session.UserId}";

    // ---------------------------------------------------------------- three ways in

    public void LoginFacebook()
    {
        if (Platform.Now.Social is not { } social) return;
        if (social.UserId is not null) AskName("me?fields=name");
        else social.LogIn(["public_profile"], result =>
        {
            if (social.UserId is not null) AskName("me?fields=name&auth_type=reauthenticate");
            else if (result is not { Cancelled: true }) Fail();
        });

        void AskName(string path) => social.Graph(path, result =>
        {
            Prefs.SetInt(KEY_LOGINED_FACE, 1);
            if (social.UserId is not { } id) return;
            FacebookController.THIS.GetPicture(id);
            LoginServerWithID(id, result.Reply?.Name("name") ?? "");
        });
    }

    public void LoginWithGG() => Platform.Now.Social?.SignInWithPhone(user =>
    {
        if (user is var (id, name)) LoginServerWithID("g" + id, name);
    });

    /// <summary>Links the game to an account by a name that was typed; its id is the device's.</summary>
    public void LoginServerWithID(string userID, string userName)
    {
        Main.ShowPopupLoading(true);
        Post(userID, userName).Then(reply =>
        {
            Main.ShowPopupLoading(false);
            if (!ProgressDataLogin(reply, isRenewal: false)) Fail(reply);
            else Prefs.SetText(SocialIdKey, userID == Device.Id ? "" : userID);
            Prefs.Save();
        });
    }

    /// <summary>Opens a new session for the account that the game had.</summary>
    internal ServerCall ReLoginServer() => !HasAccount ? ChallengeServerController.ChallengeServer()
        : Post(Token, KeepName).Then(reply =>
        {
            if (HasAccount) ProgressDataLogin(reply, isRenewal: true);
        });

    static ServerCall Post(string token, string name) =>
        GameServer.Post(SaveGameConfig.URL_LOGIN, Request.Login(token, name, SaveGameConfig.deviceType));

    static void Fail(ServerReply? reply = null) => Main.ShowAlert("", reply switch
    {
        null when ServiceSettings.GetInstance().IsFaulty => Texts.Get("log_in_settings"),
        { Status: ServerReply.WrongKey } => Texts.Get("log_in_settings"),
        { Status: ServerReply.Barred } => Texts.Get("log_in_barred"),
        _ => Texts.Get("log_in_failed"),
    });

    // ---------------------------------------------------------------- the answer

    /// <summary>Takes over the answer to a login. All of it is checked before anything changes.</summary>
    bool ProgressDataLogin(ServerReply? reply, bool isRenewal)
    {
        if (reply is null || reply.Has(Request.Key.STATUS) && !reply.IsOk) return false;
        CloudCopy? copy = null;
        if (reply.Whole(Request.Key.USER_NEW) != 1)
        {
            if (reply.Whole(Request.Key.USER_STAGE, 0, 10_000) is not { } stage || reply.Text(Request.Key.LAST_SYN) is not { } time)
                return false;
            if (time.Length > 0) copy = new((int)stage, ServerReply.Plain(time));
        }
        string name = Session.UserName;
        if (!Session.ParseData(reply)) return false;
        if (isRenewal && Session.UserNew && name.Length > 0) TellName(name);
        latest = copy;
        // A server that has another address now still has the account. Its copy tells, before anything is sent, whose it is.
        bool hasMoved = copy is not null && SaveGameVelmoraManager.IsLinked && Save.playerSaveLoginDBModel!.userId == Session.UserId;
        if ((!NoteAccount() || hasMoved) && isRenewal)
        {
            if (Undecided is null) WriteRow(Session);
            return true;
        }
        if ((Undecided = copy) is null)
        {
            Accept();
            if (GameTabbar.instance is not null) Main.ShowAlert("", Texts.Get("alert_success_link"));
        }
        else
        {
            SaveGameController.CanSaveData = false;
            WriteRow(new());
            AskIfUndecided();
        }
        return true;
    }

    /// <summary>Gives the name to an account that was made anew: the server has lost the old one, or comes from a backup.</summary>
    static void TellName(string name)
    {
        Session.UserName = name;
        Post(Token, name);
    }

    /// <summary>
    /// Notes the account of the session. True if it is another than the last, or one just made: what was known of its copy is void.
    /// </summary>
    internal bool NoteAccount()
    {
        // Without the preferences the save still knows whose it is.
        bool isSame = Prefs.GetText(AccountKey) is { Length: > 0 } last ? last == Account
            : SaveGameVelmoraManager.IsLinked && Save.playerSaveLoginDBModel!.userId == Session.UserId;
        Prefs.SetText(AccountKey, Account);
        if (isSame && !Session.UserNew) return false;
        SaveGameVelmoraManager.Instance.ChangeDataOnDB(null);
        return true;
    }

    /// <summary>
    /// Asks the player which save shall stand: another machine has played on this account. The link stays, but nothing is sent until he has
    /// chosen.
    /// </summary>
    internal void AskWhichStands()
    {
        if ((Undecided = latest) is null) return;
        SaveGameController.CanSaveData = false;
        AskIfUndecided();
    }

    /// <summary>Leads to the two saves, if the player has still to choose. In a battle the question waits until he is at home.</summary>
    public void AskIfUndecided()
    {
        if (Undecided is null || GameTabbar.instance is null || Main.IsChangingScene) return;
        PopupManager.Instance.CloseAll();
        Main.goToScecen(ChoiceScene);
    }

    /// <summary>Lets this machine's save stand, which becomes the account's copy.</summary>
    public void Accept()
    {
        Undecided = null;
        WriteRow(Session);
        Hook.ForEach<AccountChange>(change => change.OnAccepted());
        SaveGameVelmoraManager.Instance.ReplaceCopy();
        SaveGameVelmoraManager.Instance.forceSynData();
    }

    public void Logout()
    {
        if (Save.playerSaveLoginDBModel is { lastimeSync: { Length: > 0 }, userId: { } account }) accountLeft.Value = account;
        Undecided = null;
        Session.Close();
        WriteRow(Session);
        Prefs.SetInt(KEY_LOGINED_FACE, 0);
        Prefs.Save();
        Platform.Now.Social?.LogOut();
    }

    static void WriteRow(PlayerSaveModel session)
    {
        var row = Save.playerSaveLoginDBModel!;
        if (row.userId != session.UserId) Hook.ForEach<AccountChange>(change => change.Run());
        session.WriteTo(row);
        Save.SavePlayerSaveLoginDBModel();
        SaveGameVelmoraManager.Changed.RaiseLater();
    }
}
