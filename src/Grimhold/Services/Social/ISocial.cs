namespace Grimhold;

/// <summary>A social network, and the account of the phone. All answers come later, on the main thread.</summary>
public interface ISocial
{
    bool IsInitialized { get; }

    /// <summary>The id of the player; none while nobody is signed in.</summary>
    string? UserId { get; }

    void Init(Action done);
    void LogIn(IReadOnlyList<string> permissions, Action<SocialResult?> done);
    void Graph(string path, Action<SocialResult> done);
    void Download(string url, Action<Sprite?> done);

    /// <summary>Signs in with the account of the phone. None if it was cancelled or has failed.</summary>
    void SignInWithPhone(Action<(string Id, string Name)?> done);

    /// <summary>Signs out of the network and of the phone's account.</summary>
    void LogOut();
}
