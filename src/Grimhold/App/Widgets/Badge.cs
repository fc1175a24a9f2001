namespace Grimhold;

/// <summary>
/// The sign on a button that something waits. It is told once whom to ask, and asks for as long as what it sits on is seen: stores need not
/// know of it, and what becomes due with time shows, too. Keep the question cheap.
/// </summary>
public sealed class Badge : Component
{
    const int Most = 99;

    public Label lblCount;

    Action? ask;

    /// <summary>Lets the badge show a number, and hide at 0.</summary>
    public void Ask(Func<int> howMany) => Begin(() =>
    {
        int count = howMany();
        Node.IsOn = count > 0;
        if (count > Most) lblCount.Write($"{Most}+");
        else lblCount.Write($"{count}");
    });

    /// <summary>Lets the badge show "!" while something waits, and hide otherwise.</summary>
    public void Ask(Func<bool> isWaiting)
    {
        lblCount.Text = "!";
        Begin(() => Node.IsOn = isWaiting());
    }

    void Begin(Action question)
    {
        ask = question;
        var holder = Node.Parent!;
        Listen((holder.Get<BadgeTimer>() ?? holder.Add<BadgeTimer>()).Due, AskAgain);
        AskAgain();
    }

    void AskAgain() => ask!();
}
