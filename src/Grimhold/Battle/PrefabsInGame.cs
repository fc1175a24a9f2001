namespace Grimhold;

/// <summary>The templates that battles copy: what a hit and a death leave behind, and who stands on the wall.</summary>
public sealed class PrefabsInGame : Component
{
    [Optional] public Node? prefabsEnemyHitBlood, prefabsEnemyHeadShotBlood, prefabsEnemyDie;

    /// <summary>The first hits and the first death come soon, and must not wait for their pictures.</summary>
    protected override void OnStarted() =>
        Sprites.Preload(new[] { prefabsEnemyHitBlood, prefabsEnemyHeadShotBlood, prefabsEnemyDie }.OfType<Node>());

    /// <summary>Made when the scene has none; it then knows no effects.</summary>
    public static PrefabsInGame GetInstance() =>
        Scene.Single<PrefabsInGame>() ?? Scene.Add(new Node(nameof(PrefabsInGame))).Add<PrefabsInGame>();

    /// <summary>What a hit leaves behind.</summary>
    public void ShowHit(Vector2 at, bool isCrit)
    {
        if ((isCrit ? prefabsEnemyHeadShotBlood : prefabsEnemyHitBlood) is { } blood) Pool.Find("VFXPool")?.Take(blood, at);
    }

    public Node GetMainHero(int heroId) => Templates.Get(GamePrefabsManager.instance.prefabsMainHeroInGame[heroId - 1]);

    /// <summary>Allies have templates of their own.</summary>
    public Node GetPrefabsSupport(int supportId) => Templates.Get($"Ally{supportId}");
}
