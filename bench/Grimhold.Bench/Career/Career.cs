using System.Text.Json;

namespace Grimhold.Bench;

/// <summary>
/// One player's way from an empty save to the last stage, with real battles and what the screens' buttons do, over days of the
/// simulated clock. He hunts bosses and walks the endless road, watches no ad and pays no money. At home he follows his
/// <see cref="Habit"/>s. After each freed city the save is kept, so that the next city can be played anew.
/// </summary>
/// <param name="lot">Decides his first hero and all his luck.</param>
sealed class Career(PlayStyle style, int lot, string folder)
{
    const int MostTries = 12, MostWithAdvice = 60, BattlesASitting = 4;
    /// <summary>So many defeats in a row at a new stage end the evening of somebody who would play on.</summary>
    const int Despair = 5;
    /// <summary>The longest evening, in minutes of battle.</summary>
    const double LongestEvening = 240;
    /// <summary>
    /// What a beaten squad has to gain before it tries again: a tenth, and three times the share of the stage that was lacking, for defeats
    /// come with the assault at the end.
    /// </summary>
    const double LackingAtLeast = 0.1, Lacking = 3;
    /// <summary>A squad that has grown so much tries again for a star that a stage has kept.</summary>
    const double WorthATry = 1.06;
    /// <summary>Whoever has gained less by a fight for stars goes back to the new stage.</summary>
    const double WorthAFight = 1.02;

    static readonly DateTime firstDay = new(2027, 3, 1);
    readonly int[] hours = style.PlaysAllEvening ? [19] : [9, 19];

    /// <summary>What a player's process leaves to the next one.</summary>
    public sealed class Diary
    {
        public int Sittings { get; set; }
        public int Defeats { get; set; }
        public List<StageRecord> Stages { get; set; } = [];
    }

    const string DiaryFile = "career.json";

    static readonly JsonSerializerOptions withFields = new() { IncludeFields = true };

    static Diary ReadDiary(string folder) =>
        JsonSerializer.Deserialize<Diary>(File.ReadAllText(Path.Combine(folder, DiaryFile)), withFields)!;

    /// <summary>Tells whether the player of that folder has freed a city.</summary>
    public static bool HasFreed(string folder, int city) => Directory.Exists(Path.Combine(folder, $"city-{city}"));

    /// <summary>The stages that a player has won in that folder.</summary>
    public static List<StageRecord> Read(string folder) => ReadDiary(folder).Stages;

    readonly string save = Path.Combine(folder, "save");
    Diary diary = new();
    Purse purse = null!;
    /// <summary>What has happened since he sat down: battles, their minutes, and defeats in a row at the new stage.</summary>
    int battles, inARow;
    double minutes;
    Dictionary<string, double> growth = [];
    /// <summary>The tips that he follows in battle, if he does what he is told.</summary>
    readonly HashSet<DefeatTip> told = [];
    /// <summary>The tip of the fight that he has just lost: it leads him home.</summary>
    IReadOnlyList<Told> toFollow = [];

    /// <summary>Plays up to the last stage, and tells whether it was won.</summary>
    /// <param name="city">The first that is played; the ones before are those of an earlier run.</param>
    /// <param name="last">The number of the last stage.</param>
    public bool Run(int city, int last, Action<StageRecord> tell)
    {
        for (int later = city; Directory.Exists(Kept(later)); later++) Directory.Delete(Kept(later), recursive: true);
        Begin(city);
        for (int number = diary.Stages.Count + 1; number <= last; number++)
        {
            var record = Master(StagePlace.At(number));
            diary.Stages.Add(record);
            File.WriteAllText(Path.Combine(folder, DiaryFile), JsonSerializer.Serialize(diary, withFields));
            tell(record);
            if (!record.IsWon) break;
            if (number % StagePlace.CityStages == 0) Keep(number / StagePlace.CityStages);
        }
        Leave();
        return diary.Stages.Count == last && diary.Stages[^1].IsWon;
    }

    /// <summary>
    /// Fights once with what the player had when the stage's city was free, as if he were so many times as strong. Nothing of it is kept.
    /// </summary>
    public Fight Visit(StagePlace stage, double strength)
    {
        Begin((stage.Index - 1) / StagePlace.CityStages + 2);
        var fight = Fight.Play(stage, style, strength);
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

    /// <summary>The folder that holds the save with that city freed.</summary>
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

    /// <summary>
    /// Does what the opening battle and the choice of a hero leave behind. All lessons count as learnt, for they hold battles until
    /// somebody reads them.
    /// </summary>
    static void Choose(int hero)
    {
        GameItemManager.GetInstance().UnlockMainHero(hero, 1);
        Squad.Row.mainHero1 = Player.mainHero = hero;
        CastleManager.GetInstance().UpdateCastle(Squad.Row);
        TutorialChain.Reach(TutorialStep.BattleItems);
        Hook.ForEach<DueLesson>(lesson => lesson.IsLearnt = true);
    }

    // ---------------------------------------------------------------- days

    void SitDown()
    {
        World.Restart();
        Rand.Seed(lot * 10_000 + diary.Sittings);
        Clock.Set(firstDay.AddDays(diary.Sittings / hours.Length).AddHours(hours[diary.Sittings % hours.Length]));
        GameHost.Boot();
        if (Profile.listMainHeroesDB.Count == 0) Choose(hero: lot % 2 + 1);
        purse ??= new();
        minutes = battles = inARow = 0;
        diary.Sittings++;
        GoHome();
    }

    static void Leave()
    {
        World.Now.Exit(); // closes the save
        Prefs.Finish();
    }

    /// <summary>Comes home and follows each habit, which sees what the one before has left.</summary>
    void GoHome()
    {
        Fight.GoHome();
        if (style.IsAdvised)
            foreach (var one in toFollow) Advice.Follow(one);
        toFollow = [];
        foreach (var habit in style.HabitsAfter(diary.Defeats))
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
    /// Plays a new stage until it is won. Whoever is beaten sees how far he came, comes back when he is stronger by what was lacking, or
    /// after a day, and fights for missing stars meanwhile: they pay ten times the scrap. Who plays all evening has no day to wait for,
    /// only stars.
    /// </summary>
    StageRecord Master(StagePlace stage)
    {
        Rand.Seed(lot * 10_000 + stage.Index);
        int replays = 0, defeats = diary.Defeats, despairs = 0;
        double seconds = 0, health;
        List<Fight> fights = [];
        Fights.Expected lineup;
        while (true)
        {
            double before = Squad.Power;
            health = Mercy.Health;
            var fight = Fight.Play(stage, style, isWarned: fights.Count > 0, told: told);
            lineup = Squad.Lineup(stage, fight);
            fights.Add(fight);
            seconds += fight.Seconds;
            inARow = fight.IsWon ? 0 : inARow + 1;
            if (inARow == Despair && style.PlaysAllEvening) despairs++;
            GoOn(fight);
            if (fight.IsWon || fights.Count == (style.IsAdvised ? MostWithAdvice : MostTries)) break;
            foreach (var older in style.IsAdvised ? fight.Told.SelectMany(one => Advised(one.Tip)) : Meanwhile(stage, fight, before))
            {
                replays++;
                var replay = Fight.Play(older, style, told: told);
                seconds += replay.Seconds;
                GoOn(replay);
            }
        }
        var record = new StageRecord(stage.Index)
        {
            Tries = fights.Count,
            Replays = replays,
            Defeats = diary.Defeats - defeats,
            Despairs = despairs,
            Health = health,
            Seconds = fights[^1].IsWon ? fights[^1].Seconds : 0,
            Minutes = seconds / 60,
            AsideMinutes = Habit.TakeMinutes(),
            Sitting = diary.Sittings,
            Stars = fights[^1].Stars,
            Wall = fights[^1].Left,
            Lowest = fights[^1].Lowest,
            OnStreet = fights[^1].Horde.Mean,
            Fullest = fights[^1].Horde.Most,
            Power = Squad.Power,
            TokensToCards = Tokens.WorthToCards,
            Lineup = lineup,
            Purse = purse.Take(),
            Growth = growth,
            Bought = BuysBargains.TakeBought()
        };
        growth = [];
        return record;
    }

    /// <summary>The older stages that a beaten player fights until he is stronger by what was lacking.</summary>
    /// <param name="before">The squad's power in the fight that was lost.</param>
    IEnumerable<StagePlace> Meanwhile(StagePlace stage, Fight lost, double before)
    {
        double goal = before * (1 + LackingAtLeast + Lacking * (1 - lost.Reached));
        for (int older = 0; Squad.Power < goal && older < BattlesASitting && Easier(stage) is { } easier; older++)
        {
            double power = Squad.Power;
            yield return easier;
            if (Squad.Power < power * WorthAFight) yield break;
        }
    }

    /// <summary>The older stages that a tip wants fought, as long as they bring stars.</summary>
    IEnumerable<StagePlace> Advised(DefeatTip tip)
    {
        told.Remove(DefeatTip.Moonfall); // it costs gems; he sticks to everything else
        told.Add(tip);
        StagePlace? last = null;
        for (int older = 0; older < BattlesASitting && Advice.OldStage(tip) is { } next && next != last; older++)
        {
            last = next;
            if (tip == DefeatTip.Nightmares) Game.campaignPlayMode = CampaignPlayMode.Nightmare; // until he is home again
            yield return next;
        }
    }

    /// <summary>The squad's power when it last fought for a stage's missing stars, by the stage.</summary>
    readonly Dictionary<int, double> starFights = [];

    /// <summary>
    /// The stage to fight meanwhile: of those that lack stars the one that he has outgrown most, else the last one before. None if he would
    /// rather try the new one again.
    /// </summary>
    StagePlace? Easier(StagePlace stage)
    {
        if (diary.Defeats < style.DefeatsToLearn || stage.Index == 1) return null;
        var lacking = Enumerable.Range(1, stage.Index - 1)
            .Where(number => StarsOf(number) < 3 && Squad.Power > starFights.GetValueOrDefault(number) * WorthATry);
        int best = lacking.OrderBy(number => diary.Stages[number - 1].Power).FirstOrDefault(style.PlaysAllEvening ? 0 : stage.Index - 1);
        if (best == 0) return null;
        starFights[best] = Squad.Power;
        return StagePlace.At(best);

        static int StarsOf(int number) =>
            GameStageManager.GetInstance().GetGameStage(StagePlace.At(number).zoneID, StagePlace.At(number).stageID)?.numbStar ?? 0;
    }

    /// <summary>Goes home after a battle, or ends the sitting if it was enough for this time.</summary>
    void GoOn(Fight fight)
    {
        purse.Look();
        if (!fight.IsWon) diary.Defeats++;
        toFollow = fight.Told;
        battles++;
        minutes += fight.Seconds / 60;
        if (style.PlaysAllEvening ? inARow < Despair && minutes < LongestEvening : battles < BattlesASitting) GoHome();
        else
        {
            Leave();
            SitDown();
        }
    }
}
