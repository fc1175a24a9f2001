namespace Grimhold.Bench;

enum SkillUse { AtOnce, Seldom, BySwitch, Never }

/// <summary>How somebody fights, how long he plays at a time, and how well he spends.</summary>
/// <param name="Name">What the style is called on the command line.</param>
/// <param name="About">How the table of goals describes it.</param>
sealed record PlayStyle(string Name, string About)
{
    /// <summary>All styles. The first is the measure of the others: stages, curve and squads are his.</summary>
    public static readonly PlayStyle[] All =
    [
        new("careful", "careful, eight battles a day") { MostDefeats = 3, MostInARow = Goals.MostTries - 1 },
        new("evening", "the same in one sitting") { PlaysAllEvening = true, MostDefeats = 12 },
        new("switch", "auto-skill switch, no items") { Skills = SkillUse.BySwitch, UsesItems = false, MostDefeats = 12 },
        new("seldom", "taps skills every 25 seconds") { Skills = SkillUse.Seldom },
        new("spender", "chests and random levels up to the eighth defeat") { DefeatsToLearn = 8 },
        new("idle", "never a skill, never an item") { Skills = SkillUse.Never, UsesItems = false },
        new("fan", "looks away half the time, trains one hero")
        {
            LooksAway = true, UsesItems = false, IsAdvised = true, Home = [new LearnsAtHome(), new LovesOneHero()]
        },
        new("replay", "\"Next\" and \"Replay\" alone")
        {
            Skills = SkillUse.Never, UsesItems = false, IsAdvised = true, Home = [new LearnsAtHome()]
        },
        new("child", "taps everything, spends at random") { IsAdvised = true, Home = [new LearnsAtHome(), new SpendsBadly()] },
        new("hasty", "\"Next\" and \"Replay\" alone")
        {
            Skills = SkillUse.Never, UsesItems = false, IsAdvised = true, Heeds = 1, Home = [new LearnsAtHome()]
        },
        new("deaf", "\"Next\" and \"Replay\" alone")
        {
            Skills = SkillUse.Never, UsesItems = false, IsAdvised = true, Heeds = 0, Home = [new LearnsAtHome()]
        }
    ];

    public static PlayStyle Careful => All[0];

    public SkillUse Skills { get; init; }
    public bool UsesItems { get; init; } = true;
    /// <summary>He plays until he has lost five times in a row. Others play four battles in the morning, and four at night.</summary>
    public bool PlaysAllEvening { get; init; }
    /// <summary>Up to so many defeats he spends badly, and tries again at once.</summary>
    public int DefeatsToLearn { get; init; }

    /// <summary>He looks at the street six seconds of sixteen.</summary>
    public bool LooksAway { get; init; }
    /// <summary>He does what each defeat tells him, and else only what he does at <see cref="Home"/>.</summary>
    public bool IsAdvised { get; init; }
    /// <summary>So many things that a defeat tells him he does.</summary>
    public int Heeds { get; init; } = int.MaxValue;
    /// <summary>What he sees to at home; none if that depends on what he has learnt.</summary>
    public Habit[]? Home { get; init; }

    public int Lots => IsAdvised ? 3 : 4;

    /// <summary>The habits of who has lost so often.</summary>
    public Habit[] HabitsAfter(int defeats) => Home ?? (defeats < DefeatsToLearn ? Habit.Careless : Habit.Sensible);

    /// <summary>The most defeats that a player of this style should have up to 3-10.</summary>
    public int? MostDefeats { get; init; }
    /// <summary>The most defeats in a row that a stage may cost a player of this style.</summary>
    public int MostInARow { get; init; } = Goals.MostInARow;
    /// <summary>The minutes of battle that a stage may cost him.</summary>
    public int MostMinutes => IsAdvised ? 45 : 60;
    /// <summary>He leaves alone some of what defeats tell him. He is not to be stuck, but may lose as often as it takes.</summary>
    public bool IsStubborn => Heeds < int.MaxValue;

    public static PlayStyle Of(string name) =>
        Array.Find(All, style => style.Name == name) ?? throw new ArgumentException($"nobody plays like \"{name}\"");
}
