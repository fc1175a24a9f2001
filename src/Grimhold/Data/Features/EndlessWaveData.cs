namespace Grimhold;

/// <summary>The wave templates of the endless road.</summary>
[DataFile("EndlessLevelManager")]
public class EndlessWaveData
{
    /// <summary>How many times the health and the damage of the road's enemies are multiplied, by enemy id 1 to 4.</summary>
    public List<float> hpFactor = [], dmgFactor = [];
    public List<Wave> endlessWave = [];

    public bool HasFactors(int enemyID) => enemyID >= 1 && enemyID <= Math.Min(hpFactor.Count, dmgFactor.Count);

    public class Wave
    {
        public int id;
        public List<Place> listEnemy = [];
    }

    public class Place
    {
        public int enemyID;
        public Vector2 startPos;
    }
}
