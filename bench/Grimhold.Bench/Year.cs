namespace Grimhold.Bench;

/// <summary>
/// A player starts the game on each of 400 days of the simulated clock, and takes what there is: see <see cref="YearlyClaims"/>.
/// </summary>
static class Year
{
    /// <summary>The first day: from there the run crosses two New Years and a leap day.</summary>
    static readonly DateTime First = new(2027, 12, 1, 9, 30, 0);

    /// <summary>The last stage that the player has won, far enough for every feature to be open.</summary>
    const string Stage = "10 5";

    public static bool Run(int days)
    {
        var claims = typeof(Year).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(YearlyClaims)) && !type.IsAbstract)
            .OrderBy(type => type.Name).Select(type => (YearlyClaims)Activator.CreateInstance(type)!).ToList();
        List<string> faults = [];
        Campaign.Open(() =>
        {
            Clock.Set(First.AddHours(-1)); // else he comes back after a long absence, and is greeted
            ProgressCommand.Make(Stage);
            Do("calendar 0");
            for (int i = 0; i < days && faults.Count == 0; i++)
            {
                var now = First.AddDays(i);
                try { Live(now, claims); }
                catch (InvalidOperationException e) { Campaign.Errors.Add(e.Message); }
                faults.AddRange(Campaign.Errors.Distinct().Select(error => $"{now:yyyy-MM-dd}: {error}"));
            }
            if (faults.Count == 0) faults.AddRange(claims.SelectMany(claim => claim.Faults(days)));
        });
        foreach (var line in claims.Select(claim => claim.Summary).Concat(faults)) Console.WriteLine(line);
        Console.WriteLine(faults.Count == 0 ? $"{days} days without a fault" : $"{faults.Count} faults");
        return faults.Count == 0;
    }

    static void Live(DateTime now, List<YearlyClaims> claims)
    {
        World.Now.EndFrame();
        World.Restart();
        Clock.Set(now);
        GameHost.Boot();
        MaxMediationHelper.PaysAtOnce = true;
        Do("scene HomeScene2", "wait 2");
        Greeted?.Invoke();
        CloseAll();
        foreach (var claim in claims) claim.Claim(DateOnly.FromDateTime(now));
    }

    /// <summary>Raised when the first popup that comes by itself is open, if there is one today.</summary>
    public static event Action? Greeted;

    public static void Do(params string[] lines)
    {
        var script = GameHost.Script("year", lines);
        script.HasBegun = true;
        if (script.Play() is { } fault) throw new InvalidOperationException(fault);
    }

    /// <summary>Closes whatever is open, and what comes by itself once the screen is free.</summary>
    public static void CloseAll()
    {
        const int Most = 20;
        for (int i = 0; i < Most; i++)
        {
            Do("wait 0.5");
            if (!PopupManager.Instance.CloseTop() && GamePopupController.instance?.CloseTop() != true && !Greetings.GetInstance().AreDue)
                return;
        }
        throw new InvalidOperationException("popups come without end");
    }
}
