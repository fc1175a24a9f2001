namespace Grimhold;

/// <summary>
/// Signs in to the social network, where there is one, and fetches the player's name and the pictures of him and his friends.
/// </summary>
public sealed class FacebookController : Component
{
    const int PictureSize = 128;
    const float Patience = 0.5f;

    /// <summary>The button that signs in; hidden once the player is signed in.</summary>
    public Node? facebookButton;

    /// <summary>Raised at every sign-in that succeeds.</summary>
    public Signal Loginface { get; set; } = new();

    [NotCopied] public string userID = "", userName = "", Status = "Ready", LastResponse = "";
    [NotCopied] public Sprite? profilePic;
    [NotCopied] public readonly List<FriendData> Friends = [];

    bool loginOnce;

    public static FacebookController THIS => Persistent.Service<FacebookController>();

    static ISocial? Social => Platform.Now.Social;

    /// <summary>Signs the player in; one who is still signed in is not asked again.</summary>
    public void CallFBInit() => Social?.Init(() =>
    {
        if (Social?.UserId is not null) LoggedSuccefull();
    });

    // ---------------------------------------------------------------- signing in

    public void CallFBLogin() => Run(WhenReady(social =>
    {
        if (loginOnce) return;
        loginOnce = true;
        social.LogIn(["public_profile", "email", "user_friends"], HandleResult);
    }));

    public void CallFBLoginForPublish() => Run(WhenReady(social => social.LogIn(["publish_actions"], HandleResult)));

    /// <summary>
    /// Signs the player out. Id, name and pictures stay. No button does so: unlinking the account leaves the network alone.
    /// </summary>
    public void CallFBLogout() => Social?.LogOut();

    /// <summary>Shares nothing, and only sees to it that the player is signed in. For a button that shares, where a network can.</summary>
    public void Share()
    {
        if (Social?.UserId is null) CallFBLogin();
    }

    IEnumerator<Wait> WhenReady(Action<ISocial> ask)
    {
        while (Social is { IsInitialized: false }) yield return Wait.RealSeconds(Patience);
        if (Social is { } social) ask(social);
        else HandleResult(new(Error: "not available"));
    }

    public void HandleResult(SocialResult? result)
    {
        loginOnce = false;
        (Status, LastResponse) = result switch
        {
            null => (Status, "Null Response\n"),
            { Error.Length: > 0 } => ("Error - Check log for details", $"Error Response:\n{result.Error}"),
            { Cancelled: true } => ("Cancelled - Check log for details", $"Cancelled Response:\n{result.Raw}"),
            { Raw.Length: 0 } => (Status, "Empty Response\n"),
            _ => ("Success - Check log for details", $"Success Response:\n{result.Raw}")
        };
        if (result is { Error.Length: 0, Cancelled: false, Raw.Length: > 0 }) LoggedSuccefull();
    }

    void LoggedSuccefull()
    {
        Loginface.Raise();
        Prefs.SetInt("Facebook_Logged", 1);
        Prefs.Save();
        facebookButton.OrNull()?.IsOn = false;
        userID = Social?.UserId ?? "";
        GetPicture(userID);
        GetUserName();
    }

    // ---------------------------------------------------------------- names and pictures

    public void GetUserName() => Social?.Graph("/me?fields=first_name", result =>
    {
        if (result.Reply is { } reply && reply.Has("first_name")) userName = reply.Name("first_name");
    });

    public void GetPicture(string id)
    {
        Social?.Graph($"/{id}/picture?g&width={PictureSize}&height={PictureSize}&redirect=false", result => Load(result.Reply, Take));

        void Take(Sprite picture)
        {
            profilePic = picture;
            SaveGameVelmoraManager.Changed.RaiseLater();
        }
    }

    /// <summary>Fetches the pictures of those who are in Friends, for a board of friends.</summary>
    public void GetFriendsPicture() => Social?.Graph($"me/friends?fields=picture.width({PictureSize}).height({PictureSize})", result =>
    {
        foreach (var entry in result.Reply?.List("data", most: 5000) ?? [])
            if (Friends.Find(known => known.FacebookID == entry.Text("id")) is { } friend)
                Load(entry.Object("picture"), picture => friend.picture = picture);
    });

    /// <summary>Adds a friend, for a board of friends.</summary>
    public void AddFriend(FriendData friend)
    {
        if (!Friends.Exists(known => known.userID == friend.userID)) Friends.Add(friend);
    }

    public void SetPicture(string userID, Sprite sprite) => Friends.Find(known => known.userID == userID)?.picture = sprite;

    /// <summary>Loads a picture. One that does not come, or is too small, leaves the one before.</summary>
    static void Load(ServerReply? picture, Action<Sprite> loaded)
    {
        if (picture?.Object("data")?.Text("url", longest: 2048) is { } url) Social?.Download(url, sprite =>
        {
            if (sprite is { Size: { X: >= PictureSize, Y: >= PictureSize } }) loaded(sprite);
        });
    }
}
