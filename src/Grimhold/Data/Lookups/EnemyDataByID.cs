namespace Grimhold;

/// <summary>Templates of enemies by the ids of their definitions.</summary>
public static class EnemyDataByID
{
    public static Node GetGameObjectByID(int enemyID) => Templates.Get($"Enemy{enemyID}");
    public static Node GetBossHunterByID(int enemyID) => Templates.Get($"BossHunter{enemyID}");
}

/// <summary>Figures of hunted bosses, who are enemies of the endless road.</summary>
public static class BossHunterAsset
{
    public static string? GetGameObjectByID(int bossID) =>
        Definitions.Get<ListEnemy>("gameEnemiesEndless").listEnemy.Find(e => e.charID == bossID)?.spritePath;
}
