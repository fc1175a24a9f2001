namespace Grimhold;

public enum LevelType { Normal, MiniBoss, bigBoss, LineUp, Free, Endless }

public enum LevelMode { Easy, Normal, Hard }

/// <summary>The layout of a stage. Layouts are shared by all who ask for them: copy one before you change it.</summary>
[DataFile("MiniWave_1_0")]
public class LevelModel
{
    public int id, zoneId;
    public LevelType Type;
    [Names("term")] public string LevelDescription = "";
    public float easyFactor = 1, normalFactor = 1.5f, hardFactor = 2;
    public int bonusCoin3Star, bonusCoin2Star, bonusCoin1Star;
    public int bonusGem3Star, bonusGem2Star, bonusGem1star;
    public int dailyPlay;
    public int raidTicket;
    public int stamina;
    public float raidTicketRate;
    public int minCoinRaid, maxCoinRaid, coinRaidRate;
    public int minGemRaid, maxGemRaid, gemRaidRate;
    public double totalCoins;
    public double coinsFactor;
    public double endlessBloodFactor;
    public LevelMode leveMode;
    public List<EnemyGoal> listEnemyGoal = [];
    public List<BonusMaterial> listBonusMaterial = [];
    public List<BonusRecipe> listBonusRecipe = [];
    public List<WaveModel> listWaveLevel = [];
    /// <summary>The kinds of enemies who come for the first time in the campaign, in the order in which they come.</summary>
    public List<int> newcomers = [];
    public int unlockAlliesID;
    /// <summary>The gifts of the first win: a key of this case, this item, this hero.</summary>
    public int treasureKey, itemID, heroID;
    public long totalBlood;
    /// <summary>Seconds between two waves; above 0 it replaces the delay of each wave.</summary>
    public float levelWaveDelay;
    public float levelBloodFactor = 1;
    public float levelTime;

    static readonly FieldCopy<LevelModel> fields = new(nameof(endlessBloodFactor), nameof(levelTime), nameof(listWaveLevel));

    /// <summary>Takes over another stage's layout. Its waves become copies; goals and drops stay shared.</summary>
    public void CopyFromOther(LevelModel other)
    {
        fields.Copy(other, this);
        listWaveLevel = [.. other.listWaveLevel.Select(from =>
        {
            var wave = new WaveModel();
            wave.CopyFromOther(from);
            return wave;
        })];
    }

    /// <summary>Spreads a sum of coins over the waves by their weight.</summary>
    public void CaculatorCoinFactor(double totalCoins)
    {
        double sum = 0;
        foreach (var wave in Waves()) sum += wave.totalEndlessBloodFactor > 0 ? wave.totalEndlessBloodFactor : wave.totalCoinFactor;
        coinsFactor = totalCoins / sum;
    }

    /// <summary>Spreads a sum of health over the waves by their weight.</summary>
    public void CaculatorBloodFactor(double totalBlood)
    {
        float sum = 0;
        foreach (var wave in Waves()) sum += wave.totalEndlessBloodFactor;
        endlessBloodFactor = totalBlood / sum;
    }

    List<WaveModel> Waves() => listWaveLevel.Count > 0
        ? listWaveLevel
        : throw new InvalidDataException($"stage {zoneId}-{id} has no waves to share anything out to");

    public EnemyGoal? GetEnemyGoal(int enemyID) => listEnemyGoal.Find(g => g.enemyID == enemyID);

    public int GetLeveEnemyAmount() => (int)GetTotalEnemy();

    public int GetWaveEnemyAmount(int wave) => (int)listWaveLevel[wave].GetTotalEnemy();

    public bool CheckWaveHasBoss(int wave) => wave < listWaveLevel.Count && listWaveLevel[wave].listEnemy.Exists(e => e.isBoss);

    public float GetAllTimeTakeToSpawn() => listWaveLevel.Sum(w => levelWaveDelay > 0 ? levelWaveDelay : w.delayTime) + 20;

    public int GetBonusCoins(int _stars) => 0;

    /// <summary>Draws the materials that a win drops, each kind by its chance.</summary>
    public List<BonusMaterial> GetListBonusMaterial() =>
        [.. listBonusMaterial.Where(one => Drops(one.materialRate, one.materialRateNormal, one.materialRateHard))
            .Select(one => one.Rolled())];

    public List<BonusRecipe> GetBonusRecipe() =>
        [.. listBonusRecipe.Where(one => Drops(one.recipeRate, one.recipeRateNormal, one.recipeRateHard)).Select(one => one.Rolled())];

    /// <summary>The ids of all materials that the stage can drop, whatever the chance.</summary>
    public List<int> GetListMaterialID() => listBonusMaterial.ConvertAll(one => one.materialId);

    /// <summary>The coins that a raid of the stage brings by chance; mostly none. Raids have no button, so only the rule is here.</summary>
    public int GetBonuRaidCoin() => Raid(coinRaidRate, minCoinRaid, maxCoinRaid);
    /// <summary>The gems that a raid of the stage brings by chance; see GetBonuRaidCoin.</summary>
    public int GetBonusRaidGem() => Raid(gemRaidRate, minGemRaid, maxGemRaid);

    static int Raid(int percent, int least, int most) => Rand.Range(0, 100) < percent ? Rand.Range(least, most + 1) : 0;

    bool Drops(float easy, float normal, float hard) =>
        OstrelHelper.RandomPercent(leveMode switch { LevelMode.Easy => easy, LevelMode.Normal => normal, _ => hard } / 100);

    public int GetBonusGem(int stars) => stars switch { 1 => 1, 2 => 3, 3 => 5, _ => 0 };

    // ----- totals over all waves, for who compares stages

    public long GetTotalEnemy() => listWaveLevel.Sum(w => w.GetTotalEnemy());
    /// <summary>The fewest coins that all enemies of the stage can drop, for tools that tune stages.</summary>
    public double GetTotalMinCoins() => listWaveLevel.Sum(w => w.GetTotalMincoins());
    /// <summary>The most coins that all enemies of the stage can drop, for tools that tune stages.</summary>
    public double GetTotalMaxCoins() => listWaveLevel.Sum(w => w.GetTotalMaxcoins());

    /// <summary>
    /// The health of all enemies at the stage's own place in the campaign; the list of enemies, if it is given, adds their armour.
    /// </summary>
    public double GetTotalBlood(ListEnemy? enemies)
    {
        int place = new StagePlace(zoneId, id).Index;
        return listWaveLevel.Sum(w => w.GetTotalBlood(place, 1, enemies)) * levelBloodFactor;
    }

    /// <summary>Reckons how long the stage takes, at 20 seconds for a wave, for tools that tune stages.</summary>
    public void GetLevelPlayTime() => levelTime = 30 + (levelWaveDelay + 20) * listWaveLevel.Count - levelWaveDelay;
}

/// <summary>How strong one kind of enemy is on a stage, and how much he pays.</summary>
public class EnemyGoal
{
    public int enemyID;
    public string enemyName = "";
    public float enemyZoneValue = 1, moneyZoneValue = 1;
}
