namespace Grimhold;

/// The wave templates of the endless road.
[DataFile("EndlessLevelManager")]
public class EndlessWaveData
{
    /// By enemy id 1 to 4.
    public List<float> hpFactor = [], dmgFactor = [];
    public List<Wave> endlessWave = [];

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
