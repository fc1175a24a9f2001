namespace Grimhold.Content;

/// <summary>What content/stages/stages.json says about all stages.</summary>
public sealed class StageRecipe
{
    public uint seed = 1;
    public List<Zone> zones = [];

    /// <summary>The stages that differ from the rule, by zoneId and id.</summary>
    public List<Exception> stages = [];

    /// <summary>Whom an enemy calls to his side. Who is in no roster comes for the first time with the first who calls him.</summary>
    public Dictionary<int, int> calls = [];

    public sealed class Zone
    {
        public int zoneId, waves;
        public string LevelDescription = "";

        /// <summary>The factor on the enemies' blood in each of the zone's ten stages; played campaigns have set it.</summary>
        public float[] levelBloodFactor = [];

        /// <summary>The number of heads of an average troop in each of the zone's stages.</summary>
        public float[] troop = [12, 12, 10, 12, 12, 12, 12, 12, 12, 12];
        public float levelWaveDelay;

        /// <summary>The enemies of the zone, and how often each comes.</summary>
        public Dictionary<int, int> roster = [];

        /// <summary>The newcomers of the zone, and the stage that each of them opens alone.</summary>
        public Dictionary<int, int> debut = [];
        public string[] patterns = [];

        /// <summary>The materials and recipes that the zone's stages drop.</summary>
        public int[] materials = [], recipes = [];

        /// <summary>
        /// The leaders of the zone. Stage 5 ends with the captain; the boss, if there is one, looks in at stage 8 and stays at stage 10.
        /// Without him stage 10 is the captain's, too. From zone 4 on the captain looks in at stage 3, and at 8 if no boss does.
        /// </summary>
        public int captain, boss;
    }

    public sealed class Exception
    {
        public int zoneId, id, treasureKey, itemID, heroID, waves;
        public float levelBloodFactor, levelWaveDelay;

        /// <summary>
        /// The waves of the stage, each such as "3x1 2x2 column": count x enemyID, and a pattern;
        /// "*0.5" scales the blood of the wave.
        /// </summary>
        public List<string> waveList = [];
    }
}

/// <summary>The values of an enemy that the layouts need to know, from data/gameEnemies.json.</summary>
public class StageEnemy
{
    public int charID;
    public string name = "", enemyType = "Knight";
    public double blood;
    public float bloodUpgrade, speed, coinsFactor = 1;
}
