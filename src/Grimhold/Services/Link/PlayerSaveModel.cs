namespace Grimhold;

/// <summary>The session with the game server: of the linked account, or of the bare device.</summary>
public sealed class PlayerSaveModel : Store<PlayerSaveModel>
{
    /// <summary>The account's number, which is also the player's id in duels.</summary>
    public string UserId = "";
    public string SessionKey = "", Avatar = "", UserName = "";
    /// <summary>Tells whether the last login made the account.</summary>
    public bool UserNew;

    internal bool MayUpload;

    /// <summary>Tells whether the player has said that this save shall stand, whatever the account's copy is.</summary>
    internal bool MayReplace;

    /// <summary>
    /// Tells whether the session was opened by an earlier start. A folder that was copied to another machine shares it, so it uploads
    /// nothing.
    /// </summary>
    internal bool IsKept { get; private set; }

    public bool IsOpen => UserId.Length > 0 && SessionKey.Length > 0;

    /// <summary>Takes over the reply to a login. False, and nothing changes, if it holds no session.</summary>
    public bool ParseData(ServerReply reply)
    {
        if (Token(reply.Text(Request.Key.USER_ID)?.Split('-')[0]) is not { } user
            || Token(reply.Text(Request.Key.SESSION_KEY)) is not { } key) return false;
        UserId = user;
        SessionKey = key;
        Avatar = Token(reply.Text(Request.Key.AVATAR)) ?? Avatar;
        IsKept = false;
        UserNew = reply.Whole(Request.Key.USER_NEW) == 1;
        if (reply.Has(Request.Key.USER_NAME)) UserName = reply.Name(Request.Key.USER_NAME);
        return true;

        static string? Token(string? text) =>
            text is { Length: > 0 and <= 64 } && text.All(c => char.IsAsciiLetterOrDigit(c) || c == '_') ? text : null;
    }

    public void Close()
    {
        MayUpload = false;
        MayReplace = false;
        UserId = SessionKey = Avatar = UserName = "";
    }

    /// <summary>Takes the session of a link from the save; a device's own is not kept.</summary>
    public void ReadFrom(PlayerSaveLoginDBModel row)
    {
        if (row.login <= 0) return;
        UserId = row.userId ?? "";
        SessionKey = row.sessionKey ?? "";
        Avatar = row.fbId ?? "";
        UserName = row.userName ?? "";
        IsKept = true;
    }

    /// <summary>Writes the session into the save. A closed one leaves the row unlinked, with only the name for the next time.</summary>
    public void WriteTo(PlayerSaveLoginDBModel row)
    {
        if (row.userId != UserId) row.lastimeSync = "";
        row.login = IsOpen ? 1 : 0;
        row.userId = UserId;
        row.sessionKey = SessionKey;
        row.fbId = Avatar;
        if (UserName.Length > 0) row.userName = UserName;
    }
}
