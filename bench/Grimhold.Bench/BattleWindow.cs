namespace Grimhold.Bench;

/// <summary>
/// A real stage at its worst: the street is full, and far more wait at its end than any stage sends, as many enemies as the crowd has
/// figures; four heroes with the fastest weapons who use all their skills, each with his pet, beside them four allies and all machines,
/// and everything that shows it. Who dies is replaced, and the wall holds.
/// </summary>
static class BattleWindow
{
    const string Stage = "4 5",
        Helpers = "ally1:30 ally2:30 ally6:30 ally7:30 cannon1:30 cannon2:30 cannon3:30 cannon4:30 cannon5:30 cannon6:30";
    const int Level = 30, Evolution = 3, FramesToThink = 30, Rows = 12;
    /// <summary>How many of each kind the pool holds besides those who stand: it has to be full before anybody measures garbage.</summary>
    const int Fallen = 15;

    static readonly int[] heroes = [1, 3, 5, 6];

    static int[] kinds = [];
    static int frames;

    public static void Run(int enemies, int minutes, Allocations? allocations = null) =>
        CrowdWindow.RunGame(Begin, minutes, allocations, () => Fill(enemies));

    static void Begin()
    {
        Rand.Seed(1);
        GameHost.Boot();
        int fastest = Game.lisItemWeaponModel.listItemModel.MaxBy(item => item.GetItemAtkRate(1))!.itemID;
        var squad = heroes.Select((hero, place) => $"{hero}:{Level}:{Evolution}:{fastest}:{place + 1}");
        StageCommand.Start($"{Stage} {string.Join(' ', squad)} {Helpers}");
    }

    static void Fill(int enemies)
    {
        if (Battle is not { gameStatus: GameStatus.Play } || Castle is not { } castle
            || EnemyWaveManager.Instance is not { currentLevel: { } stage } waves) return;
        castle._imortalMode = true;
        if (frames++ % FramesToThink == 0) Campaign.UseSkills();
        if (kinds.Length == 0)
        {
            kinds = [.. stage.listWaveLevel.SelectMany(wave => wave.listEnemy).Select(enemy => enemy.enemyID).Distinct()];
            foreach (var wave in stage.listWaveLevel) wave.listEnemy.Clear(); // the stage's own would come on top
            foreach (int kind in kinds) waves.enemyPool.Fill(EnemyDataByID.GetGameObjectByID(kind), enemies / kinds.Length + Fallen);
        }
        while (waves.listEnemy.Count < enemies)
        {
            int id = Rarest(waves.listEnemy);
            var at = waves.grid.Cell(Rand.Range(0, SpawnGrid.Columns), Rand.Range(0, Rows));
            waves.BossCallEnemySpawn(EnemyDataByID.GetGameObjectByID(id), at.X, at.Y, id);
        }
    }

    /// <summary>The kind of which the fewest are there: so nobody has to be made who was there before.</summary>
    static int Rarest(List<Enemy> all)
    {
        int rarest = 0, least = int.MaxValue;
        foreach (int kind in kinds)
        {
            int count = 0;
            foreach (var enemy in all)
                if (enemy.curEnemy.charID == kind) count++;
            if (count < least)
            {
                rarest = kind;
                least = count;
            }
        }
        return rarest;
    }
}
