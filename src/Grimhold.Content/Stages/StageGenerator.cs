using System.Globalization;

namespace Grimhold.Content;

/// <summary>Makes the stage layouts out of the recipe. Same recipe and same enemies: same layouts, on every machine.</summary>
public sealed class StageGenerator(StageRecipe recipe, IReadOnlyDictionary<int, StageEnemy> enemies)
{
    static readonly double[] CityFactor = [1, 1.5, 2.5, 3.5];
    /// <summary>
    /// The sizes of a stage's troops, to an average one: they swell from the first on, with a lull before the last. That one
    /// is the assault: many, and soft.
    /// </summary>
    const float FirstTroop = 0.95f, LastTroop = 1.15f, Lull = 0.5f, Assault = 1.4f, AssaultBeforeLeader = 1.2f, AssaultBlood = 0.8f;
    /// <summary>
    /// The factors on the enemies' blood in stages that a leader ends: in the troops before him, and in his own wave. A horde either
    /// dies on its way or overruns the wall, within a tenth of the squad's strength; a leader who is soon at the wall and hits hard costs
    /// the more of it the longer he lives. So he decides there, and both the weak and the strong have a close fight.
    /// </summary>
    const float Followers = 0.5f, Leader = 0.75f;
    /// <summary>The factor on the blood of a leader's wave in stages 3 and 8, where he only looks in.</summary>
    const float PassingLeader = 0.4f;
    /// <summary>The number of zones in which players are still learning: no captain looks in there.</summary>
    const int EasyZones = 3;
    /// <summary>
    /// The size of the troop that walks behind a leader, to an average one: the last of them should fall with him, for a leader alone on
    /// the street is a bar that goes down.
    /// </summary>
    const float Guard = 2;
    const int BehindLeader = 5, Columns = 21, Deepest = 21 - BehindLeader;
    /// <summary>
    /// The factor on the enemies' blood in all waves of the campaign. The road can walk through them, too, and does
    /// not know a stage's own factor.
    /// </summary>
    const float HordeBlood = 0.15f;
    /// <summary>The blood that a troop shares: where it has more heads they are softer, so that it stays as strong.</summary>
    const float TroopBlood = 15;
    /// <summary>The least that somebody costs of a troop's places, or thirty small ones would come for one brute.</summary>
    const float Smallest = 0.7f;
    /// <summary>The least number of columns between two of a troop, and of rows between two in the same columns.</summary>
    const int Elbows = 5, ElbowsOfLarge = 6, RowsApart = 2;
    /// <summary>Whoever brings more than so many times the usual coins counts as large.</summary>
    const float LargeFrom = 3;
    uint state;

    /// <summary>All stages of the campaign: the opening and the trial battle, then ten in each zone.</summary>
    public static IEnumerable<(int Zone, int Id)> Stages =>
        [(0, 1), (0, 2), .. from zone in Enumerable.Range(1, 33) from id in Enumerable.Range(1, 10) select (zone, id)];

    /// <summary>The coins that the map shows for a stage; its kills pay them.</summary>
    public static double StageCoins(int index) => CityFactor[Math.Min(3, (index - 1) / 30)] * (300 + 600 * Math.Pow(1.06, index - 1));

    public StageLayout Make(int zoneId, int id)
    {
        int index = id + zoneId * 10 - 10;
        var special = recipe.stages.Find(s => s.zoneId == zoneId && s.id == id);
        var zone = recipe.zones.Find(z => z.zoneId == Math.Max(1, zoneId))!;
        var level = new StageLayout
        {
            id = id,
            zoneId = zoneId,
            LevelDescription = zone.LevelDescription,
            levelWaveDelay = special is { levelWaveDelay: > 0 } ? special.levelWaveDelay : UsualDelay(zone, id),
            levelBloodFactor = special is { levelBloodFactor: > 0 } ? special.levelBloodFactor : zone.levelBloodFactor[id - 1],
            maxCoinRaid = 1,
            gemRaidRate = 1,
            maxGemRaid = 5,
            treasureKey = special?.treasureKey ?? 0,
            itemID = special?.itemID ?? 0,
            heroID = special?.heroID ?? 0,
            listBonusMaterial = zoneId == 0 ? [] : [.. zone.materials.Select(m => new StageLayout.MaterialDrop { materialId = m })],
            listBonusRecipe = zoneId == 0 ? [] : [.. zone.recipes.Select(r => new StageLayout.RecipeDrop { recipeID = r })],
        };

        if (special is { waveList.Count: > 0 })
            foreach (string line in special.waveList)
            {
                Shuffle(level);
                Add(level, Fixed(line));
            }
        else
            Regular(level, zone, id, special?.waves ?? 0);

        if (zoneId > 0)
            foreach (var wave in level.listWaveLevel) wave.bloodFactor *= HordeBlood;
        double worth = level.listWaveLevel.Sum(w => (double)w.totalCoinFactor);
        level.coinsFactor = zoneId == 0 ? 1 : Math.Round(StageCoins(index) / worth, 2);
        if (zone.boss > 0 && id == 10) level.Type = "bigBoss";
        else if (level.listWaveLevel.Any(w => w.listEnemy.Any(e => e.isBoss))) level.Type = "MiniBoss";
        else level.Type = "Normal";
        return level;
    }

    /// <summary>Begins the draw for the next wave. Each has its own, so that who comes does not hang on how many came before.</summary>
    void Shuffle(StageLayout level)
    {
        state = recipe.seed * 2654435761 + (uint)((level.zoneId * 100 + level.id) * 100 + level.listWaveLevel.Count) * 40503 + 1;
        for (int i = 0; i < 8; i++) Next(2);
    }

    void Regular(StageLayout level, StageRecipe.Zone zone, int id, int waves)
    {
        float heads = zone.troop[id - 1];
        if (waves == 0) waves = id == 10 ? 10 : zone.waves; // the strip marks a boss in the tenth wave
        int newest = zone.debut.FirstOrDefault(d => d.Value == id).Key;
        int leader = LeaderOf(zone, id);
        int troops = leader > 0 ? waves - 1 : waves;
        float usual = AveragePrice(Known(zone, id)), average = heads * usual * (id == 10 ? (zone.waves + 1f) / waves : 1);
        for (int w = 0; w < troops; w++)
        {
            Shuffle(level);
            bool last = w == troops - 1;
            // A newcomer introduces itself alone.
            int[] kinds = w == 0 && newest > 0 ? [newest] : Kinds(zone, id, last ? 3 : 2);
            // The assault is always as many: brutes come softer, not fewer.
            float softer = last ? usual / AveragePrice(kinds.Select(kind => KeyValuePair.Create(kind, 1))) : 1;
            float share = FirstTroop + (LastTroop - FirstTroop) * w / (troops - 3);
            if (last) share = (leader > 0 ? AssaultBeforeLeader : Assault) / softer;
            else if (w == troops - 2) share = Lull;
            float purse = average * share;
            string pattern = zone.patterns[Next(zone.patterns.Length)];
            var troop = Form(Troop(kinds, purse), pattern);
            if (last) troop.bloodFactor = AssaultBlood * softer;
            troop.bloodFactor *= TroopBlood / heads;
            if (leader > 0) troop.bloodFactor *= Followers;
            Add(level, troop);
        }
        if (leader == 0) return;
        Shuffle(level);
        var wave = Form(Troop(Kinds(zone, id, 2), average * Guard), "stream");
        Lead(wave, leader);
        wave.bloodFactor = id is 3 or 8 ? PassingLeader : Leader;
        Add(level, wave);
    }

    /// <summary>Lets a leader walk in the middle, before his guard.</summary>
    static void Lead(StageLayout.Wave wave, int leader)
    {
        foreach (var guard in wave.listEnemy) guard.posY += BehindLeader;
        wave.listEnemy.Insert(0, new() { enemyID = leader, posX = 10, posY = 3, isBoss = true });
    }

    /// <summary>
    /// Before a leader troops come sooner: they are soft, and the street would be empty between them. While players are learning, only
    /// the tenth stage hurries them.
    /// </summary>
    static float UsualDelay(StageRecipe.Zone zone, int id) =>
        id == 10 || zone.zoneId > EasyZones && LeaderOf(zone, id) > 0 ? MathF.Round(zone.levelWaveDelay * 0.75f, 1) : zone.levelWaveDelay;

    /// <summary>The enemy that comes last in a stage; 0 if nobody leads.</summary>
    static int LeaderOf(StageRecipe.Zone zone, int id) => id switch
    {
        8 or 10 when zone.boss > 0 => zone.boss,
        5 or 10 => zone.captain,
        3 or 8 when zone.zoneId > EasyZones => zone.captain,
        _ => 0
    };

    /// <summary>
    /// The part of a troop's places that an enemy costs: brutes take the room of two or three, though they are worth more.
    /// </summary>
    float Price(int enemy) => Math.Max(Smallest, MathF.Sqrt(Enemy(enemy).coinsFactor));

    /// <summary>The average price of enemies of some kinds that come so often.</summary>
    float AveragePrice(IEnumerable<KeyValuePair<int, int>> kinds) =>
        kinds.Sum(p => p.Value * Price(p.Key) * Share(p.Key)) / kinds.Sum(p => p.Value * Share(p.Key));

    static IEnumerable<KeyValuePair<int, int>> Known(StageRecipe.Zone zone, int id) =>
        zone.roster.Where(p => zone.debut.GetValueOrDefault(p.Key) <= id);

    int[] Kinds(StageRecipe.Zone zone, int id, int count)
    {
        var left = Known(zone, id).Select(p => (Id: p.Key, Weight: p.Value)).ToList();
        var picked = new List<int>();
        while (picked.Count < count && left.Count > 0)
        {
            int r = Next(left.Sum(x => x.Weight)), i = 0;
            while (r >= left[i].Weight) r -= left[i++].Weight;
            picked.Add(left[i].Id);
            left.RemoveAt(i);
        }
        return [.. picked];
    }

    List<int> Troop(int[] kinds, float purse)
    {
        var troop = new List<int>();
        for (; purse > 0.3f; purse -= Price(troop[^1])) troop.Add(Draw(kinds));
        // Slow ones in front, so that a wave arrives together.
        return [.. troop.OrderBy(e => Enemy(e).speed).ThenBy(e => e)];
    }

    /// <summary>
    /// Draws an enemy of some kinds. Each kind makes up an equal share of a troop's worth: few brutes,
    /// and many small ones around them.
    /// </summary>
    int Draw(int[] kinds)
    {
        int r = Next(kinds.Sum(Share)), i = 0;
        while (r >= Share(kinds[i])) r -= Share(kinds[i++]);
        return kinds[i];
    }

    int Share(int enemy) => (int)(1000 / Enemy(enemy).coinsFactor);

    StageLayout.Wave Fixed(string line)
    {
        var troop = new List<int>();
        string pattern = "row";
        float factor = 1;
        foreach (string part in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (part[0] == '*') factor = float.Parse(part[1..], CultureInfo.InvariantCulture);
            else if (part.Split('x') is [var n, var id]) troop.AddRange(Enumerable.Repeat(int.Parse(id), int.Parse(n)));
            else pattern = part;
        bool isLed = troop.Count > 1 && Enemy(troop[0]).enemyType == "Boss";
        var wave = Form(isLed ? troop[1..] : troop, pattern);
        if (isLed) Lead(wave, troop[0]);
        wave.bloodFactor = factor;
        foreach (var e in wave.listEnemy) e.isBoss = Enemy(e.enemyID).enemyType == "Boss";
        return wave;
    }

    /// <summary>
    /// Puts a troop on the cells of the spawn grid: 21 columns, row 0 nearest to the castle. Patterns are as wide as the street, and
    /// nobody sets out close to another.
    /// </summary>
    StageLayout.Wave Form(List<int> troop, string pattern)
    {
        var wave = new StageLayout.Wave();
        int n = troop.Count;
        for (int i = 0; i < n; i++)
        {
            (int x, int y) = pattern switch
            {
                // every second row stands in the gaps of the first
                "row" => i % 7 < 4 ? (InRow(i % 7, Math.Min(4, n - i / 7 * 7)), i / 7 * 4)
                    : (InRow(i % 7 - 4, Math.Min(3, n - i / 7 * 7 - 4)), i / 7 * 4 + 2),
                "column" => (4 + i % 3 * 6, i / 3 * 2 + (i % 3 == 1 ? 1 : 0)),
                "wedge" => (10 + (i % 5 % 2 == 0 ? 1 : -1) * ((i % 5 + 1) / 2 * 4), i / 5 * 3 + (i % 5 + 1) / 2),
                "flanks" => ((i / 2 % 2 == 0 ? 1 : 6) is var side && i % 2 == 0 ? side : 20 - side, i / 4 * 2 + i / 2 % 2),
                "files" => (1 + i % 4 * 6, i / 4 * 2 + i % 2),
                "stream" => (1 + Next(19), i / 2),
                _ => throw new FormatException($"there is no pattern \"{pattern}\""),
            };
            (x, y) = FreeCell(wave, x, y, Enemy(troop[i]).coinsFactor > LargeFrom ? ElbowsOfLarge : Elbows);
            wave.listEnemy.Add(new() { enemyID = troop[i], posX = x, posY = y });
        }
        return wave;
    }

    /// <summary>Finds the nearest free cell in a row, else one farther back.</summary>
    static (int X, int Y) FreeCell(StageLayout.Wave wave, int x, int y, int elbows)
    {
        for (; y < Deepest; y++)
            for (int aside = 0; aside < Columns; aside++)
                foreach (int column in (int[])[x - aside, x + aside])
                    if (column is >= 0 and < Columns
                        && !wave.listEnemy.Exists(e => Math.Abs(e.posX - column) < elbows && Math.Abs(e.posY - y) < RowsApart))
                        return (column, y);
        throw new FormatException("the troop is too large for the spawn grid");
    }

    static int InRow(int i, int n) => 10 + (2 * i - n + 1) * 3;

    void Add(StageLayout level, StageLayout.Wave wave)
    {
        foreach (var e in wave.listEnemy)
        {
            var d = Enemy(e.enemyID);
            e.blood = (long)d.blood;
            e.bloodUpgrade = d.bloodUpgrade;
            e.coinsFactor = d.coinsFactor;
        }
        wave.waveID = level.listWaveLevel.Count + 1;
        wave.totalCoinFactor = wave.totalEndlessBloodFactor = wave.listEnemy.Sum(e => e.coinsFactor);
        level.listWaveLevel.Add(wave);
    }

    StageEnemy Enemy(int id) => enemies.GetValueOrDefault(id) ?? throw new FormatException($"there is no enemy {id}");

    int Next(int below)
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)((ulong)state * (ulong)below >> 32);
    }
}
