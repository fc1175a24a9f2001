namespace Grimhold;

/// The templates that battles copy: what a hit and a death leave behind, and who stands on the wall.
public sealed class PrefabsInGame : Component
{
    [Optional] public Node? prefabsEnemyHitBlood, prefabsEnemyHeadShotBlood, prefabsEnemyDie;

    /// Made when the scene has none; it then knows no effects.
    public static PrefabsInGame GetInstance() => Scene.Single<PrefabsInGame>() ?? Scene.Add(new Node(nameof(PrefabsInGame))).Add<PrefabsInGame>();

    /// What a hit leaves behind.
    public void ShowHit(Vector2 at, bool isCrit)
    {
        if ((isCrit ? prefabsEnemyHeadShotBlood : prefabsEnemyHitBlood) is { } blood) Pool.Find("VFXPool")?.Take(blood, at);
    }

    public Node GetMainHero(int heroId) => Templates.Get(GamePrefabsManager.instance.prefabsMainHeroInGame[heroId - 1]);

    /// Allies have templates of their own.
    public Node GetPrefabsSupport(int supportId) => Templates.Get($"Ally{supportId}");
}
