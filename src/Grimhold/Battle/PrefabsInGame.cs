namespace Grimhold;

/// <summary>The templates that battles copy: what a hit and a death leave behind, and who stands on the wall.</summary>
public sealed class PrefabsInGame : Component
{
    public Node? prefabsEnemyHitBlood, prefabsEnemyHeadShotBlood, prefabsEnemyDie;

    /// <summary>Loads the pictures of the first hits and the first death, which come soon and must not wait for them.</summary>
    protected override void OnStarted() =>
        Sprites.Preload(new[] { prefabsEnemyHitBlood, prefabsEnemyHeadShotBlood, prefabsEnemyDie }.OfType<Node>());

    /// <summary>The templates of this battle. They are made when the scene has none, and then know no effects.</summary>
    public static PrefabsInGame GetInstance() =>
        Scene.Single<PrefabsInGame>() ?? Scene.Add(new Node(nameof(PrefabsInGame))).Add<PrefabsInGame>();

    /// <summary>Shows what a hit leaves behind.</summary>
    public void ShowHit(Vector2 at, bool isCrit)
    {
        if ((isCrit ? prefabsEnemyHeadShotBlood : prefabsEnemyHitBlood) is { } blood) Pool.Find("VFXPool")?.Take(blood, at);
    }

    public Node GetMainHero(int heroId) => Templates.Get(GamePrefabsManager.instance.prefabsMainHeroInGame[heroId - 1]);

    /// <summary>The template of an ally: each has one of his own.</summary>
    public Node GetPrefabsSupport(int supportId) => Templates.Get($"Ally{supportId}");
}
