namespace Grimhold;

/// <summary>Finds the template of an enemy by the id of his definition.</summary>
public static class EnemyDataByID
{
    public static Node GetGameObjectByID(int enemyID) => Templates.Get($"Enemy{enemyID}");
    public static Node GetBossHunterByID(int enemyID) => Templates.Get($"BossHunter{enemyID}");
}

/// <summary>Finds the figure of a hunted boss, who is an enemy of the endless road.</summary>
public static class BossHunterAsset
{
    public static string? GetGameObjectByID(int bossID) =>
        Definitions.Get<ListEnemy>("gameEnemiesEndless").listEnemy.Find(e => e.charID == bossID)?.spritePath;
}
