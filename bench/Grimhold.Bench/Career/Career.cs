using System.Text.Json;

namespace Grimhold.Bench;

/// <summary>
/// One player's way from an empty save to the last stage, with real battles and what the screens' buttons do, over days of the
/// simulated clock. He sits down twice a day for some battles, hunts bosses and walks the endless road, watches no ad and pays no money. At home he follows his
/// <see cref="Habit"/>s. After each freed city the save is kept, so that the next city can be played anew.
/// </summary>
sealed class Career(int seed, string folder)
{
    const int MostTries = 20;
    /// <summary>Defeats come with the assault at the end: who missed a twentieth of the stage has to be a quarter stronger, and more if it was more.</summary>
    const double LackingAtLeast = 0.1, Lacking = 3;
    /// <summary>A stage that kept its star is tried again by a squad that has grown so much.</summary>
    const double WorthATry = 1.06;

    static readonly DateTime firstDay = new(2027, 3, 1);
    static readonly int[] hours = [9, 19];

    /// <summary>What has to outlive the process.</summary>
    public sealed class Diary
    {
        public int Sittings { get; set; }
        public List<StageRecord> Stages { get; set; } = [];
    }

    const string DiaryFile = "career.json";

    static Diary ReadDiary(string folder) => JsonSerializer.Deserialize<Diary>(File.ReadAllText(Path.Combine(folder, DiaryFile)))!;

    /// <summary>The stages of a player who has played in that folder.</summary>
    public static List<StageRecord> Read(string folder) => ReadDiary(folder).Stages;

    /// <summary>Who plays less at a time finds more gifts on his way.</summary>
    readonly int battlesASitting = 4 + 2 * (seed % 4);
    readonly string save = Path.Combine(folder, "save");
    Diary diary = new();
    Purse purse = null!;
    int battles;
    Dictionary<string, double> growth = [];

    /// <summary>Answers whether the last stage was won.</summary>
    /// <param name="city">The first that is played; the ones before are those of an earlier run.</param>
    /// <param name="last">The number of the last stage.</param>
    public bool Run(int city, int last, Action<StageRecord> tell)
    {
        Begin(city);
        for (int number = diary.Stages.Count + 1; number <= last; number++)
        {
            var record = Master(StagePlace.At(number));
            diary.Stages.Add(record);
            File.WriteAllText(Path.Combine(folder, DiaryFile), JsonSerializer.Serialize(diary));
            tell(record);
            if (record.Seconds == 0) break;
            if (number % StagePlace.CityStages == 0) Keep(number / StagePlace.CityStages);
        }
        Leave();
        return diary.Stages.Count == last && diary.Stages[^1].Seconds > 0;
    }

    /// <summary>One fight with what the player had when the stage's city was free, as if he were so many times as strong. Nothing of it is kept.</summary>
    public Fight Visit(StagePlace stage, double strength)
    {
        Begin((stage.Index - 1) / StagePlace.CityStages + 2);
        var fight = Fight.Play(stage, strength);
        Leave();
        return fight;
    }

    // ---------------------------------------------------------------- the save

    void Begin(int city)
    {
        if (Directory.Exists(save)) Directory.Delete(save, recursive: true);
        if (city > 1)
        {
            Copy(Kept(city - 1), save);
            diary = ReadDiary(save);
        }
        Directory.CreateDirectory(save);
        DataFolder.Root = save;
        Campaign.CollectErrors();
        SitDown();
    }

    /// <summary>The save with that city freed.</summary>
    string Kept(int city) => Path.Combine(folder, $"city-{city}");

    void Keep(int city)
    {
        Leave();
        if (Directory.Exists(Kept(city))) Directory.Delete(Kept(city), recursive: true);
        Copy(save, Kept(city));
        File.Copy(Path.Combine(folder, DiaryFile), Path.Combine(Kept(city), DiaryFile), overwrite: true);
        SitDown();
    }

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    /// <summary>What the opening battle and the choice of a hero leave behind, and the lessons of the first stages.</summary>
    static void Choose(int hero)
    {
        GameItemManager.GetInstance().UnlockMainHero(hero, 1);
        Squad.Row.mainHero1 = Player.mainHero = hero;
        CastleManager.GetInstance().UpdateCastle(Squad.Row);
        TutorialChain.Reach(TutorialStep.BattleItems);
    }

    // ---------------------------------------------------------------- days

    void SitDown()
    {
        World.Restart();
        Rand.Seed(seed * 10_000 + diary.Sittings);
        Clock.Set(firstDay.AddDays(diary.Sittings / hours.Length).AddHours(hours[diary.Sittings % hours.Length]));
        GameHost.Boot();
        if (Profile.listMainHeroesDB.Count == 0) Choose(hero: seed % 2 + 1);
        purse ??= new();
        (battles, diary.Sittings) = (0, diary.Sittings + 1);
        GoHome();
    }

    static void Leave()
    {
        World.Now.Exit(); // closes the save
        Prefs.Finish();
    }

    /// <summary>Each habit sees what the one before has left.</summary>
    void GoHome()
    {
        Fight.Settle(Scenes.Switch(GameDataManager.HomeScene)!);
        foreach (var habit in Habit.All)
        {
            double before = Squad.Power;
            habit.Follow();
            purse.Look();
            string name = habit.GetType().Name;
            growth[name] = growth.GetValueOrDefault(name) + Math.Log(Squad.Power / before);
        }
        Fight.CloseAll();
    }

    // ---------------------------------------------------------------- stages

    /// <summary>
    /// Whoever is beaten sees how far he came. He comes back when he is stronger by what was lacking, or after a day, and fights for
    /// missing stars meanwhile: they pay ten times the scrap.
    /// </summary>
    StageRecord Master(StagePlace stage)
    {
        Rand.Seed(seed * 10_000 + stage.Index);
        int replays = 0;
        double seconds = 0;
        List<Fight> fights = [];
        while (true)
        {
            double before = Squad.Power;
            fights.Add(Play(stage));
            seconds += fights[^1].Seconds;
            if (fights[^1].IsWon || fights.Count == MostTries) break;
            double goal = before * (1 + LackingAtLeast + Lacking * (1 - fights[^1].Reached));
            for (int sitting = diary.Sittings; Squad.Power < goal && diary.Sittings < sitting + hours.Length; replays++) seconds += Play(Easier(stage)).Seconds;
        }
        var record = StageRecord.Of(stage.Index, fights, replays, seconds / 60 + Habit.TakeMinutes(), diary.Sittings, purse.Take(), growth);
        growth = [];
        return record;
    }

    /// <summary>The squad's power when it last fought for a stage's missing stars.</summary>
    readonly Dictionary<int, double> starFights = [];

    /// <summary>Where the fewest stars are missing; else the last one before.</summary>
    StagePlace Easier(StagePlace stage)
    {
        var lacking = Enumerable.Range(1, stage.Index - 1).Where(number => StarsOf(number) < 3 && Squad.Power > starFights.GetValueOrDefault(number) * WorthATry);
        int best = lacking.OrderByDescending(StarsOf).ThenByDescending(number => number).FirstOrDefault(stage.Index - 1);
        starFights[best] = Squad.Power;
        return StagePlace.At(best);

        static int StarsOf(int number) => GameStageManager.GetInstance().GetGameStage(StagePlace.At(number).zoneID, StagePlace.At(number).stageID)?.numbStar ?? 0;
    }

    Fight Play(StagePlace stage)
    {
        var fight = Fight.Play(stage);
        purse.Look();
        if (++battles < battlesASitting) GoHome();
        else
        {
            Leave();
            SitDown();
        }
        return fight;
    }
}
