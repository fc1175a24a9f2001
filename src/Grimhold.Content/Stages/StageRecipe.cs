namespace Grimhold.Content;

/// What content/stages/stages.json says about all stages.
public sealed class StageRecipe
{
    public uint seed = 1;
    public List<Zone> zones = [];

    /// Whatever differs from the rule, by zoneId and id.
    public List<Exception> stages = [];

    public sealed class Zone
    {
        public int zoneId, waves;
        public string LevelDescription = "";

        /// Of its ten stages; the balance model sets it.
        public float[] levelBloodFactor = [];

        /// Worth of an average wave, in coinsFactor, of the first and the last stage.
        public float[] weight = [5, 5];
        public float levelWaveDelay;

        /// Enemies and how often each comes.
        public Dictionary<int, int> roster = [];

        /// Newcomers and the stage that each of them opens alone.
        public Dictionary<int, int> debut = [];
        public string[] patterns = [];

        /// What its stages drop.
        public int[] materials = [], recipes = [];

        /// Stage 5 ends with the captain; the boss looks in at stage 8 and stays at stage 10.
        public int captain, boss;
    }

    public sealed class Exception
    {
        public int zoneId, id, treasureKey, itemID, heroID, waves;
        public float levelBloodFactor, levelWaveDelay;

        /// "3x1 2x2 column": count x enemyID, and a pattern; "*0.5" scales the blood of the wave.
        public List<string> waveList = [];
    }
}

/// What the layouts need to know of an enemy, from data/gameEnemies.json.
public class StageEnemy
{
    public int charID;
    public string name = "", enemyType = "Knight";
    public double blood;
    public float bloodUpgrade, speed, coinsFactor = 1;
}
