namespace Grimhold;

/// <summary>Calls other enemies to somebody's side, one after the other, all around him.</summary>
static class Summoning
{
    const float Lowest = -4, InPlaceOfLower = -3; // nobody is called into the wall

    /// <summary>A clear place is looked for ever farther to the side: up to how many times the first distance, and in what steps.</summary>
    const float Farthest = 4, Farther = 0.5f;

    /// <summary>How far away, in turn: left, right, below, above, upper left, upper right.</summary>
    static readonly (Vector2 From, Vector2 To)[] ring =
    [
        (new(-1, -0.5f), new(-0.5f, 0.5f)), (new(0.5f, -0.5f), new(1, 0.5f)), (new(-0.5f, -1), new(0.5f, -0.5f)),
        (new(-0.5f, 0.5f), new(0.5f, 1)), (new(-1, 0.5f), new(-0.5f, 1)), (new(0.5f, 0.5f), new(1, 1))
    ];

    /// <summary>Calls enemies. A light, if there is one, shows where the next one is about to come.</summary>
    public static IEnumerator<Wait> Call(Node caller, int count, int enemyID, Node? light = null)
    {
        var centre = caller.WorldPosition;
        if (centre.Y < Lowest) centre.Y = InPlaceOfLower;
        var template = EnemyDataByID.GetGameObjectByID(enemyID);
        for (int i = 0; i < count; i++)
        {
            if (BattleWaves.Running is { Room.LeftToCall: 0 }) yield break;
            var place = PlaceFor(i, centre);
            if (light is not null) Pool.Find("VFXPool")?.Take(light, place);
            BattleWaves.Running?.BossCallEnemySpawn(template, place.X, place.Y, enemyID);
            yield return Wait.Seconds(0.1f);
        }
    }

    /// <summary>
    /// Finds a place beside those who have come already, so that each is seen, and the caller, too. If the street is full there, it is in
    /// their midst.
    /// </summary>
    static Vector2 PlaceFor(int number, Vector2 centre)
    {
        Span<Vector2> ways = stackalloc Vector2[ring.Length];
        for (int i = 0; i < ways.Length; i++)
        {
            var (from, to) = ring[(number + i) % ring.Length];
            ways[i] = new(Rand.Range(from.X, to.X), Rand.Range(from.Y, to.Y));
        }
        for (float far = 1; far <= Farthest; far += Farther)
            foreach (var way in ways)
                if (centre + new Vector2(far * way.X, way.Y) is { Y: >= InPlaceOfLower } place
                    && BattleWaves.Running?.Room.IsClear(place) == true) return place;
        return centre + ways[0];
    }
}
