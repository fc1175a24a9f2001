namespace Grimhold;

/// <summary>A social network, and the account of the phone. All answers come later, on the main thread.</summary>
public interface ISocial
{
    bool IsInitialized { get; }

    /// <summary>None while nobody is signed in.</summary>
    string? UserId { get; }

    void Init(Action done);
    void LogIn(IReadOnlyList<string> permissions, Action<SocialResult?> done);
    void Graph(string path, Action<SocialResult> done);
    void Download(string url, Action<Sprite?> done);

    /// <summary>None if it was cancelled or has failed.</summary>
    void SignInWithPhone(Action<(string Id, string Name)?> done);

    /// <summary>Of both.</summary>
    void LogOut();
}
