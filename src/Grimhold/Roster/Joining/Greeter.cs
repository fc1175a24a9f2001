namespace Grimhold;

/// <summary>
/// Greets whoever has joined, on the screen where it lies, as soon as nothing else wants to be seen. What has opened since he came is seen
/// first: the page of what was won, a message, an ad. What was open before, such as a market, stays behind the greeting.
/// </summary>
public sealed class Greeter : Component
{
    /// <summary>Real seconds to wait, while a card still turns or a page still goes.</summary>
    const float Settles = 0.4f;

    double freeSince;

    protected override void OnFrame()
    {
        var greetings = Greetings.GetInstance();
        if (!greetings.AreDue || !IsFree(greetings.CameAt)) freeSince = GameTime.Real;
        else if (GameTime.Real - freeSince >= Settles) Main.ShowPopupJoining(greetings.Take());
    }

    static bool IsFree(double cameAt) => !Main.IsChangingScene && Game.canDissmissPopup
        && (PopupManager.Instance.Top is not { } top || top.OpenedAt < cameAt && top.Get<JoiningUI>() is null);
}
