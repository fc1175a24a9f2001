/*
 * Gathers the valid enemies on the field, most blood first, and starts one routine for each launch
 * place and volley. SpawnRocket fills the list and sets the shared damage before that, and fixes
 * where each rocket starts. Each routine then waits out its delay, takes a bullet from the pool
 * and sends it straight up.
 */
namespace Grimhold;

/// <summary>Sends two volleys of feast-day rockets up the street, each rocket from below one of the strongest enemies.</summary>
public sealed class RocketLauncher : Component
{
    const int Volleys = 2;
    const float BetweenVolleys = 0.2f, Speed = 0.5f;
    const double LeastDamage = 5000;
    /// <summary>A rocket does as much harm as the squad in so many seconds.</summary>
    const double WorthOfSquad = 1.5;

    public BulletPlayerNormal rocketPrefabs;
    public List<Node> listPosRocket;

    readonly HeroDataModel _heroDataModel = new();
    readonly BulletModel blast = new() { rangeAoe = 1.2f };
    readonly List<Enemy> strongest = [];

    static readonly Comparison<Enemy> strongestFirst = static (a, b) => b.blood.CompareTo(a.blood);

    public void SpawnRocket()
    {
        FindStrongest();
        // At a heroDPS of 2000 the squad's share is 3000, so the floor of 5000 holds; at 4000 it
        // is 6000.
        _heroDataModel.damage = Math.Max(LeastDamage, (Castle?.heroDPS ?? 0) * WorthOfSquad);
        for (int volley = 0; volley < Volleys; volley++)
            for (int i = 0; i < listPosRocket.Count; i++)
            {
                var from = listPosRocket[i].WorldPosition;
                // Wraps round when enemies are fewer than places: with two, places 0, 2 and 4 go
                // below the strongest. With none, a rocket keeps its place's own X.
                if (strongest.Count > 0) from.X = strongest[i % strongest.Count].Node.WorldPosition.X;
                Run(SpawmRocket(from, volley * BetweenVolleys + Rand.Range(0.1f, 0.4f)));
            }
    }

    void FindStrongest()
    {
        strongest.Clear();
        if (Battle?.EnemyOnRange is not { } field) return;
        foreach (var node in field.listEnemy)
            if (node.OrNull()?.Get<Enemy>() is { } enemy && ListEnemyOnRange.IsValid(enemy)) strongest.Add(enemy);
        strongest.Sort(strongestFirst);
    }

    IEnumerator<Wait> SpawmRocket(Vector2 from, float delay)
    {
        yield return Wait.Seconds(delay);
        SoundManager.GetInstance().PlaySound("Missille", 1);
        if (Pool.Find("Bullet")?.Take(rocketPrefabs, from) is not { } rocket) yield break;
        rocket.SetDirectionWithSpeed(Vector2.UnitY, Speed);
        rocket.SetHeroDataModel(_heroDataModel);
        rocket._bulletModel = blast;
    }
}
