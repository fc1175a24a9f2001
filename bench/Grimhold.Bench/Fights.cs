namespace Grimhold.Bench;

/// <summary>
/// Fights stages with the squads that the balance model expects there, and prints both results side by side. Heroes shoot
/// by themselves and use their skills as soon as they are worth it; nobody taps or uses items.
/// </summary>
static class Fights
{
    const double Longest = 600;

    public sealed class Expected
    {
        public int zoneID, id;
        public Member[] squad = [];
        public bool won;
        public double seconds, castleHP, coins;
    }

    public sealed class Member
    {
        public int heroID, level, evolutionLevel, skillLevel, itemWeapon, itemLevel, itemEvolution;
    }

    /// <summary>From one stage to another: "1-1 3-10".</summary>
    public static bool Run(string from, string to)
    {
        if (Squads() is not { } squads) return false;
        int first = Index(from), last = Index(to), asExpected = 0, all = 0;
        Console.WriteLine("| stage | result | expected | seconds | expected | castle HP | expected | coins | expected |\n|---|---|---|---|---|---|---|---|---|");
        Campaign.Open(() =>
        {
            foreach (var stage in squads.Where(s => Index(s.zoneID, s.id) is var n && n >= first && n <= last))
            {
                double health = 1;
                var load = StageCommand.Start($"{stage.zoneID} {stage.id} " + string.Join(' ', stage.squad.Select(h => $"{h.heroID}:{h.level}:{h.evolutionLevel}")))!;
                foreach (var hero in stage.squad) Arm(hero.heroID, hero.skillLevel, hero.itemWeapon, hero.itemLevel, hero.itemEvolution);
                var (status, seconds) = Campaign.Play(load, Longest, _ =>
                {
                    Campaign.UseSkills();
                    if (CastleIngameController.instance is { blood: > 0 } castle) health = Math.Max(0, castle.curBlood / castle.blood);
                });
                all++;
                if (status == GameStatus.Win == stage.won) asExpected++;
                Console.WriteLine($"| {stage.zoneID}-{stage.id} | {status} | {(stage.won ? "Win" : "GameOver")} | {seconds:0} | {stage.seconds:0} | {health:0.00} | {stage.castleHP:0.00} | {EnemyWaveManager.Instance?.curMoney:0} | {stage.coins:0} |");
                foreach (var error in Campaign.Errors.Distinct().Take(3)) Console.WriteLine(error);
                Campaign.Errors.Clear();
            }
        });
        Console.WriteLine($"{asExpected} of {all} ended as expected");
        return true;
    }

    /// <summary>For every stage. None, with a hint, as long as the balance model has not written them.</summary>
    public static List<Expected>? Squads()
    {
        string file = Path.Combine(ContentFiles.Source ?? ".", "../tools/balance/squads.json");
        if (File.Exists(file)) return Json.Read<List<Expected>>(File.ReadAllText(file));
        Console.WriteLine("first: dotnet run -c Release --project tools/balance -- squads");
        return null;
    }

    /// <summary>The player has won the stage, and its squad stands on the wall.</summary>
    public static void Muster(Expected stage)
    {
        StageCommand.WinUpTo(new(stage.zoneID, stage.id));
        Player.Tutorial = Math.Max(Player.Tutorial, 5);
        StageCommand.LineUp([.. stage.squad.Select(hero => $"{hero.heroID}:{hero.level}:{hero.evolutionLevel}")]);
        foreach (var hero in stage.squad) Arm(hero.heroID, hero.skillLevel, hero.itemWeapon, hero.itemLevel, hero.itemEvolution);
    }

    public static void Arm(int heroID, int skillLevel, int itemWeapon, int itemLevel, int itemEvolution)
    {
        var weapon = new ItemModel();
        weapon.CopyFromOther(Game.GetItemWithId(itemWeapon)!);
        weapon.evolutionLevel = itemEvolution;
        foreach (var skill in Profile.GetMainHeroWithId(heroID)!.skillList) skill.level = Math.Min(skillLevel, skill.maxLevel);
        Profile.listMainHeroesDB[heroID].EquipItem(Profile.AddNewItems(weapon, 1, itemLevel)._itemModel, null);
    }

    static int Index(string stage) => stage.Split('-') is [var zone, var id] ? Index(int.Parse(zone), int.Parse(id)) : Index(int.Parse(stage), 10);
    static int Index(int zone, int stage) => zone * 10 + stage;
}
