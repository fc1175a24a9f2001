/*
 * Starts push messaging where the platform offers it, keeps the token it receives in the
 * preferences, and hands each message's data to PushRewards, which notes what is promised.
 */
namespace Grimhold;

/// <summary>Listens to push messages, where there are any.</summary>
public static class GameLibControl
{
    sealed class Begin : FacadeStep
    {
        public override void Run() => StartFirebase();
    }

    public static void StartFirebase() => Platform.Now.Push?.Start(OnTokenReceived, OnMessageReceived);

    static void OnTokenReceived(string token)
    {
        Prefs.SetText("PushToken", token);
        Prefs.Save();
    }

    static void OnMessageReceived(IReadOnlyDictionary<string, string>? data)
    {
        if (data is not null) PushRewards.Note(data);
    }
}
