namespace Grimhold.Content;

/// <summary>A level file as the game reads it. The names are the keys of the file; what is left out has its default there.</summary>
public sealed class StageLayout
{
    public int id, zoneId;
    public string Type = "Normal", LevelDescription = "";
    public int dailyPlay = 99, stamina = 5, maxCoinRaid, maxGemRaid, gemRaidRate;
    public double coinsFactor;
    public List<MaterialDrop> listBonusMaterial = [];
    public List<RecipeDrop> listBonusRecipe = [];
    public List<Wave> listWaveLevel = [];
    public int treasureKey, itemID, heroID;
    /// <summary>The kinds of enemies who come for the first time in the campaign, in the order in which they come.</summary>
    public List<int> newcomers = [];
    public float levelWaveDelay, levelBloodFactor = 1;

    public sealed class Wave
    {
        public int waveID;
        public List<Entry> listEnemy = [];
        public float delayTime = 1, totalCoinFactor = 1, bloodFactor = 1, totalEndlessBloodFactor = 1;
    }

    public sealed class Entry
    {
        public int enemyID, posX, posY;
        public bool isBoss;
        public long blood;
        public float coinsFactor, bloodUpgrade;
    }

    public sealed class MaterialDrop
    {
        public int materialId;
        public float materialRate = 20, materialRateNormal = 30, materialRateHard = 40;
        public int maxNumbMaterial = 2, minNumbMaterial = 1;
    }

    public sealed class RecipeDrop
    {
        public int recipeID;
        public float recipeRate = 8, recipeRateNormal = 10, recipeRateHard = 12;
        public int maxNumbRecipe = 1, minNumbRecipe = 1;
    }
}
