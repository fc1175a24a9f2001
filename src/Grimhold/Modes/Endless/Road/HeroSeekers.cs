namespace Grimhold;

/// <summary>Without a wall to walk up to, enemies make for the nearest hero who stands, and nothing pushes them off the road.</summary>
public sealed class HeroSeekers : Component
{
    /// <summary>Below this y they turn towards him, so many units a second if nothing slows them, until they are so near.</summary>
    const float Sees = 0, Sideways = 2, Near = 0.55f;

    public BattleWaves waves;

    protected override void OnFrame()
    {
        foreach (var enemy in waves.listEnemy)
        {
            var at = enemy.Node.WorldPosition;
            float edge = Street.OutermostAt(at.Y), x = Math.Clamp(at.X, -edge, edge);
            if (at.Y < Sees && enemy._moveObj is { IsOn: true, isMove: true } && GapToNearest(x) is var gap && Math.Abs(gap) > Near)
                x += Math.Sign(gap) * Sideways * Math.Max(0, 1 - enemy._moveObj.slowDownPercent / 100) * GameTime.Delta;
            if (x != at.X) enemy.Node.WorldPosition = new(x, at.Y);
        }
    }

    /// <summary>0 if all have fallen.</summary>
    static float GapToNearest(float x)
    {
        float least = float.PositiveInfinity;
        foreach (var slot in Castle!.listMainHero)
            if (slot._mainHeroController.OrNull() is { curBlood: > 0 } && slot.Node.WorldPosition.X - x is var gap && Math.Abs(gap) < Math.Abs(least)) least = gap;
        return float.IsFinite(least) ? least : 0;
    }
}
