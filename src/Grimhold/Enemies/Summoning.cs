namespace Grimhold;

/// <summary>Calls other enemies to somebody's side, one after the other, all around him.</summary>
static class Summoning
{
    const float Lowest = -4, InPlaceOfLower = -3; // nobody is called into the wall

    /// <summary>How far away, in turn: left, right, below, above, upper left, upper right.</summary>
    static readonly (Vector2 From, Vector2 To)[] ring =
    [
        (new(-1, -0.5f), new(-0.5f, 0.5f)), (new(0.5f, -0.5f), new(1, 0.5f)), (new(-0.5f, -1), new(0.5f, -0.5f)),
        (new(-0.5f, 0.5f), new(0.5f, 1)), (new(-1, 0.5f), new(-0.5f, 1)), (new(0.5f, 0.5f), new(1, 1))
    ];

    /// <summary>A light, if there is one, shows where the next one is about to come.</summary>
    public static IEnumerator<Wait> Call(Node caller, int count, int enemyID, Node? light = null)
    {
        var centre = caller.WorldPosition;
        if (centre.Y < Lowest) centre.Y = InPlaceOfLower;
        var template = EnemyDataByID.GetGameObjectByID(enemyID);
        for (int i = 0; i < count; i++)
        {
            if (BattleWaves.Running is { Room.LeftToCall: 0 }) yield break;
            var (from, to) = ring[i % ring.Length];
            var place = centre + new Vector2(Rand.Range(from.X, to.X), Rand.Range(from.Y, to.Y));
            if (light is not null) Pool.Find("VFXPool")?.Take(light, place);
            BattleWaves.Running?.BossCallEnemySpawn(template, place.X, place.Y, enemyID);
            yield return Wait.Seconds(0.1f);
        }
    }
}
