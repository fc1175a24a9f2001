namespace Grimhold.Content;

/// <summary>What content/stages/stages.json says about all stages.</summary>
public sealed class StageRecipe
{
    public uint seed = 1;
    public List<Zone> zones = [];

    /// <summary>Whatever differs from the rule, by zoneId and id.</summary>
    public List<Exception> stages = [];

    public sealed class Zone
    {
        public int zoneId, waves;
        public string LevelDescription = "";

        /// <summary>Of its ten stages; played campaigns have set it.</summary>
        public float[] levelBloodFactor = [];

        /// <summary>Heads of an average troop in each of them.</summary>
        public float[] troop = [];
        public float levelWaveDelay;

        /// <summary>Enemies and how often each comes.</summary>
        public Dictionary<int, int> roster = [];

        /// <summary>Newcomers and the stage that each of them opens alone.</summary>
        public Dictionary<int, int> debut = [];
        public string[] patterns = [];

        /// <summary>What its stages drop.</summary>
        public int[] materials = [], recipes = [];

        /// <summary>Stage 5 ends with the captain; the boss looks in at stage 8 and stays at stage 10.</summary>
        public int captain, boss;
    }

    public sealed class Exception
    {
        public int zoneId, id, treasureKey, itemID, heroID, waves;
        public float levelBloodFactor, levelWaveDelay;

        /// <summary>"3x1 2x2 column": count x enemyID, and a pattern; "*0.5" scales the blood of the wave.</summary>
        public List<string> waveList = [];
    }
}

/// <summary>What the layouts need to know of an enemy, from data/gameEnemies.json.</summary>
public class StageEnemy
{
    public int charID;
    public string name = "", enemyType = "Knight";
    public double blood;
    public float bloodUpgrade, speed, coinsFactor = 1;
}
