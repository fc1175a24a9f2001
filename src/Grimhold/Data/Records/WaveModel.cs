namespace Grimhold;

public class WaveModel
{
    public int waveID;
    public List<EnemyWaveModel> listEnemy = [];
    /// <summary>Seconds until the wave begins.</summary>
    public float delayTime = 1;
    public float totalCoinFactor = 1;
    public float bloodFactor = 1;
    public double totalBlood;
    public float totalEndlessBloodFactor = 1;

    static readonly FieldCopy<WaveModel> fields = new(nameof(listEnemy), nameof(totalEndlessBloodFactor));

    public void CopyFromOther(WaveModel other)
    {
        fields.Copy(other, this);
        listEnemy = [.. other.listEnemy.Select(from =>
        {
            var entry = new EnemyWaveModel();
            entry.CopyFromOther(from);
            return entry;
        })];
    }

    /// <summary>
    /// Sends another kind of enemy in place of one, for tools that tune stages. What he has and pays is still the entry's own.
    /// </summary>
    public void ChangeEnemy(EnemyModel oldEnemy, EnemyModel newEnemy)
    {
        foreach (var entry in listEnemy)
            if (entry.enemyID == oldEnemy.charID)
            {
                entry.enemyID = newEnemy.charID;
                entry.spritePath = newEnemy.spritePath;
                entry.coinsFactor = newEnemy.coinsFactor;
            }
    }

    public long GetTotalEnemy() => listEnemy.Count;
    public double GetTotalMincoins() => listEnemy.Sum(e => e.minCoins);
    public double GetTotalMaxcoins() => listEnemy.Sum(e => e.maxCoins);

    /// <summary>
    /// Weighs the wave anew, as after a change of its enemies: by this weight a stage's coins are shared out. For tools that tune stages.
    /// </summary>
    public float GetTotalCoinsFactor() => totalCoinFactor = listEnemy.Sum(e => e.coinsFactor);

    /// <summary>Adds up the wave's health at a stage number; enemies give the armour when they are known.</summary>
    public double GetTotalBlood(int level, double endlessFactor, ListEnemy? enemies)
    {
        totalBlood = 0;
        foreach (var entry in listEnemy)
        {
            if (entry._newEndless)
            {
                totalBlood += entry.hpEndlessBase * endlessFactor;
                continue;
            }
            double blood = bloodFactor * (entry.blood + (double)entry.bloodUpgrade * level);
            if (enemies != null)
            {
                if (enemies.listEnemy.Find(e => e.charID == entry.enemyID) is { } enemy) entry.armor = enemy.armor;
                blood *= 1 + entry.armor / 100;
            }
            totalBlood += blood;
        }
        return totalBlood;
    }
}

/// <summary>One enemy of a wave.</summary>
public class EnemyWaveModel
{
    public int enemyID;
    /// <summary>The cell from which the enemy comes.</summary>
    public int posX, posY;
    [Names("picture")] public string spritePath = "";
    public bool isBoss;
    public long blood;
    public double minCoins, maxCoins;
    public float coinsFactor;
    public float bloodUpgrade;
    public float armor;
    public Vector2 startPos;
    public float hpEndlessBase, coinsEndlessBase;
    public double damageEndless;
    public bool _newEndless;

    static readonly FieldCopy<EnemyWaveModel> fields = new();

    public void CopyFromOther(EnemyWaveModel other) => fields.Copy(other, this);
}
