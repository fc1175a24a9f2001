/*
 * Answers like a social network, from fixed data. Each callback goes through MainThread.Post, and
 * mood and UserId are read when the posted step runs, not when the request is made. Graph gives an
 * error until LogIn has set UserId.
 */
namespace Grimhold;

/// <summary>Stands in for a social network of one player and two friends, with portraits for pictures.</summary>
public sealed class SocialStandIn : ISocial
{
    /// <summary>The ways in which a sign-in ends.</summary>
    public enum Mood { Ok, Cancel, Error }

    const string Me = "1001", Name = "Robin Lantern";

    public Mood mood;
    public readonly List<string> askedFor = [];

    public bool IsInitialized { get; private set; }
    public string? UserId { get; private set; }

    public void Init(Action done) => MainThread.Post(() =>
    {
        IsInitialized = true;
        done();
    });

    public void LogIn(IReadOnlyList<string> permissions, Action<SocialResult?> done)
    {
        askedFor.Add(string.Join(' ', permissions));
        MainThread.Post(() =>
        {
            // A cancelled or failed sign-in leaves an earlier UserId in place.
            if (mood == Mood.Ok) UserId = Me;
            done(mood switch
            {
                Mood.Ok => new($$"""{"user_id":"{{Me}}"}"""),
                Mood.Cancel => new("{}", Cancelled: true),
                _ => new(Error: "the network is down")
            });
        });
    }

    public void Graph(string path, Action<SocialResult> done) => MainThread.Post(() => done(Answer(path)));

    SocialResult Answer(string path)
    {
        if (UserId is null || mood == Mood.Error) return new(Error: "not signed in");
        // The slash matters: "me/friends?fields=picture.width(128)" has none before "picture", so
        // it passes on to the friends' answer below.
        if (path.Contains("/picture")) return new(Picture("portraits/russet"));
        if (!path.Contains("/friends")) return new($$"""{"name":"{{Name}}","first_name":"{{Name.Split(' ')[0]}}"}""");
        string cogwin = Picture("portraits/cogwin"), nana = Picture("portraits/nana_flurry");
        return new($$"""{"data":[{"id":"1002","picture":{{cogwin}}},{"id":"1003","picture":{{nana}}}]}""");
    }

    /// <summary>
    /// The space keeps the two closing braces apart; together they would be taken for the end of an
    /// interpolation.
    /// </summary>
    static string Picture(string url) => $$"""{"data":{"url":"{{url}}"} }""";

    public void Download(string url, Action<Sprite?> done) => MainThread.Post(() => done(Sprites.Get(url)));

    /// <summary>
    /// Leaves UserId alone, so Graph still refuses after this sign-in.
    /// </summary>
    public void SignInWithPhone(Action<(string Id, string Name)?> done) => MainThread.Post(() => done(mood == Mood.Ok ? (Me, Name) : null));

    public void LogOut() => UserId = null;
}
