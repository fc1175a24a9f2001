namespace Grimhold.Bench;

/// <summary>
/// Fights stages with the squads that the campaign's players have there, and prints how they end beside how they should. Heroes shoot by
/// themselves and use their skills as soon as they are worth it; nobody taps or uses items. It tells how full the street was, too, and how
/// far the horde came.
/// </summary>
static class Fights
{
    const double Longest = 600;

    public sealed class Expected
    {
        public int zoneID, id;
        public Member[] squad = [];
        public int castle = 1;
        /// <summary>Each perk's number and level.</summary>
        public int[][] perks = [];
        /// <summary>The machines' levels, 0 for those that are not there yet.</summary>
        public int[] machines = [];
        /// <summary>
        /// Each one's number, level and evolution; for allies the same of the weapon follows. The first pet goes with the first hero.
        /// </summary>
        public int[][] allies = [], pets = [];
        public bool won;
        public double seconds, castleHP, coins, onStreet;
        /// <summary>The heroes' damage a second, and their health, which is the wall's.</summary>
        public double damage, blood;
    }

    public sealed class Member
    {
        public int heroID, level, evolutionLevel, skillLevel, itemWeapon, itemLevel, itemEvolution;
        /// <summary>The armour's and the artifact's number and level.</summary>
        public int[][] gear = [];
    }

    /// <summary>Fights every seventh stage, then all other battles; fails if a street can't be read at a glance.</summary>
    public static bool RunAll() => Run("1-1", "33-10", 7) & OtherFights.Run();

    /// <summary>Fights from one stage to another: "1-1 3-10". With a step it takes only every so many of them.</summary>
    public static bool Run(string from, string to, int step = 1)
    {
        int asExpected = 0, atBarriers = 0, atWall = 0;
        List<StreetView> views = [];
        Report.Head(["stage", "result", "expected", "seconds", "expected", "castle HP", "expected", "coins", "expected",
            .. StreetView.Columns, "kills", "reached"]);
        Campaign.Open(() =>
        {
            foreach (var stage in Squads(from, to).Where((_, i) => i % step == 0))
            {
                double health = 1;
                var view = new StreetView($"{stage.zoneID}-{stage.id}");
                views.Add(view);
                var load = Begin(stage);
                var (status, seconds) = Campaign.Play(load, Longest, battle =>
                {
                    Campaign.UseSkills();
                    view.Look(battle);
                    if (Castle is { blood: > 0 } castle) health = Math.Max(0, castle.curBlood / castle.blood);
                });
                if (status == GameStatus.Win == stage.won) asExpected++;
                if (view.Horde.ReachedBarriers) atBarriers++;
                if (view.Horde.HurtWall) atWall++;
                Report.Row([view.Name, $"{status}", stage.won ? "Win" : "GameOver", $"{seconds:0}", $"{stage.seconds:0}",
                    $"{health:0.00}", $"{stage.castleHP:0.00}", $"{EnemyWaveManager.Instance?.curMoney:0}", $"{stage.coins:0}",
                    .. view.Cells, $"{EnemyWaveManager.Instance?.numbEnemyKill}", view.Horde.Reached]);
                Campaign.WasSound();
                Campaign.Errors.Clear();
            }
        });
        Console.WriteLine($"{asExpected} of {views.Count} ended as expected; the barriers were reached in {atBarriers}, the wall was hurt "
            + $"in {atWall}");
        return StreetView.AreReadable(views, areHordes: step > 1);
    }

    /// <summary>Lets the squad of a later stage fight this one's nightmare.</summary>
    public static SceneLoad ByNight(string stage, int ahead)
    {
        var place = stage.Split('-') is [var zone, var id] ? new StagePlace(int.Parse(zone), int.Parse(id))
            : throw new FormatException(stage);
        return Begin(place, place.Index + ahead, "nightmare");
    }

    /// <summary>Begins a stage with the squad that the campaign's players have at another.</summary>
    public static SceneLoad Begin(StagePlace place, int squadOf, string mode = "")
    {
        var squad = SquadAt(squadOf);
        squad.zoneID = place.zoneID;
        squad.id = place.stageID;
        return Begin(squad, mode);
    }

    /// <summary>Begins the stage with everybody whom the campaign's player has, and all that is theirs.</summary>
    public static SceneLoad Begin(Expected stage, string mode = "")
    {
        var research = ReSearchSkillManager.GetInstance();
        research.listReSearchSkillModel.Clear();
        foreach (var known in stage.perks)
        {
            var perk = new ReSearchSkillModel();
            perk.CopyFromOther(Perks.All.Find(p => p.skillID == known[0])!);
            perk.curLevel = known[1];
            research.listReSearchSkillModel.Add(perk);
        }
        var castle = CastleManager.GetInstance();
        castle.curCastleDBModel.level = castle.curCastleModel.level = stage.castle;
        var load = StageCommand.Start(string.Join(' ',
            [$"{stage.zoneID} {stage.id} {mode}", .. stage.squad.Select(h => $"{h.heroID}:{h.level}:{h.evolutionLevel}"),
            .. Allies(stage),
            .. stage.machines.Select((level, i) => level > 0 ? $"cannon{i + 1}:{level}" : "").Where(text => text != "")]))!;
        for (int i = 0; i < stage.squad.Length; i++)
        {
            var hero = stage.squad[i];
            Arm(hero.heroID, hero.skillLevel, hero.itemWeapon, hero.itemLevel, hero.itemEvolution);
            var row = Profile.listMainHeroesDB[hero.heroID];
            row.itemArmor = row.itemArtifact = 0;
            foreach (var piece in hero.gear)
                row.EquipItem(Profile.AddNewItems(Game.GetItemWithId(piece[0])!, 1, piece[1])._itemModel, null);
            row.petID = i < stage.pets.Length && stage.pets[i] is [var pet, var level, var evolution]
                ? PetManager.GetInstance().AddNewPet(pet, level, evolution).petDBModel.counterID : 0;
        }
        ArmAllies(stage);
        return load;
    }

    static IEnumerable<string> Allies(Expected stage) => stage.allies.Select(a => $"ally{a[0]}:{a[1]}:{a[2]}");

    static void ArmAllies(Expected stage)
    {
        foreach (var a in stage.allies)
            if (a[3] > 0)
            {
                var ally = Profile.listSupportCharacter.listCharacters.Find(known => known.charID == a[0])!;
                Profile.listAllyHeroesDB[ally.index].EquipItem(NewWeapon(a[3], a[4], a[5]), null);
            }
    }

    /// <summary>The squads for every stage.</summary>
    public static List<Expected> Squads() => Json.Read<List<Expected>>(File.ReadAllText(Curve.SquadsFile));

    public static Expected SquadAt(int stage) => Squads().Find(s => new StagePlace(s.zoneID, s.id).Index == stage)
        ?? throw new ArgumentException($"the campaign has no stage {stage}");

    /// <summary>Puts the stage's squad on the wall of a player who has won there, with or without its allies.</summary>
    public static void Muster(Expected stage, bool withAllies = false)
    {
        StageCommand.WinUpTo(new(stage.zoneID, stage.id));
        Player.Tutorial = Math.Max(Player.Tutorial, 5);
        StageCommand.LineUp([.. stage.squad.Select(hero => $"{hero.heroID}:{hero.level}:{hero.evolutionLevel}"),
            .. withAllies ? Allies(stage) : []]);
        foreach (var hero in stage.squad) Arm(hero.heroID, hero.skillLevel, hero.itemWeapon, hero.itemLevel, hero.itemEvolution);
        if (withAllies) ArmAllies(stage);
    }

    public static void Arm(int heroID, int skillLevel, int itemWeapon, int itemLevel, int itemEvolution)
    {
        foreach (var skill in Profile.GetMainHeroWithId(heroID)!.skillList) skill.level = Math.Min(skillLevel, skill.maxLevel);
        Profile.listMainHeroesDB[heroID].EquipItem(NewWeapon(itemWeapon, itemLevel, itemEvolution), null);
    }

    static ItemModel NewWeapon(int itemID, int level, int evolution)
    {
        var weapon = new ItemModel();
        weapon.CopyFromOther(Game.GetItemWithId(itemID)!);
        weapon.evolutionLevel = evolution;
        return Profile.AddNewItems(weapon, 1, level)._itemModel!;
    }

    /// <summary>The squads for the stages from one to another: "1-1", "3-10".</summary>
    public static IEnumerable<Expected> Squads(string from, string to)
    {
        int first = Index(from), last = Index(to);
        return Squads().Where(s => Index(s.zoneID, s.id) is var n && n >= first && n <= last);
    }

    static int Index(string stage) =>
        stage.Split('-') is [var zone, var id] ? Index(int.Parse(zone), int.Parse(id)) : Index(int.Parse(stage), 10);
    static int Index(int zone, int stage) => zone * 10 + stage;
}
