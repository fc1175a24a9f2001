/*
 * Carries one egg from its throw to its return to the pool. Throw hides both pictures and starts
 * Hatch, which asks EndlessWaveManager for the spot until it is granted. A granted spot stays
 * reserved until HasHatched gets the same position, so the two calls belong together.
 */
namespace Grimhold;

/// <summary>An egg that a hunted boss throws onto the street, where it trembles, and hatches as soon as there is room.</summary>
public sealed class BossEgg : Component
{
    const float Flies = 0.4f, Lies = 0.6f, Hatches = 0.85f, Arc = 1.2f;
    const float LooksAgain = 0.1f;

    public Node egg, shell;

    public void Throw(Vector2 to, float delay, float size, int enemyID, double blood)
    {
        egg.IsOn = false;
        shell.IsOn = false;
        Node.Scale = new(size);
        Node.Depth = to.Y;
        Run(Hatch(to, delay, enemyID, blood));
    }

    IEnumerator<Wait> Hatch(Vector2 to, float delay, int enemyID, double blood)
    {
        yield return Wait.Seconds(delay);
        egg.IsOn = true;
        egg.Y = 0;
        // Two loops of 0.2 seconds fill the 0.4 of the flight, so the egg is back at height 0 as
        // it lands.
        egg.MoveToY(Arc, Flies / 2).Ease(Ease.OutCubic).Loops(2, backAndForth: true);
        Node.MoveToWorld(to, Flies).Ease(Ease.Linear);
        yield return Wait.Seconds(Flies + Lies);
        while (EndlessWaveManager.Instance?.MayHatch(to) == false) yield return Wait.Seconds(LooksAgain);
        egg.IsOn = false;
        shell.IsOn = true;
        yield return Wait.Seconds(Hatches);
        // Without a wave manager the wait for room ends at once, and the routine stops here.
        if (EndlessWaveManager.Instance is not { } waves) yield break;
        waves.HasHatched(to);
        waves.BossCallEnemySpawn(EnemyDataByID.GetGameObjectByID(enemyID), to.X, to.Y, enemyID, blood);
        Pool.Find("VFXPool")?.Take(Templates.Get("SmokePuff"), to);
        waves.enemyPool.Return(this);
    }
}
