namespace Grimhold;

/// <summary>Brings the camera as near as those who still fight allow: they close in, and their faces are worth seeing.</summary>
public sealed class PvpFightCamera : Component
{
    const float Farthest = 25, Nearest = 17.5f;
    /// <summary>The room beside the outermost fighter, and the share of the way that the camera goes in a second.</summary>
    const float Margin = 3.4f, Pace = 0.8f;

    protected override void OnLateFrame()
    {
        if (PvpGamePlayControl.instance is not { gameStatus: not GameStatus.Idle } duel) return;
        var camera = Get<Camera>()!;
        float halfWidth = Math.Max(Outermost(duel.dictHeroTeam), Outermost(duel.dictOpponentTeam)) + Margin;
        float wanted = Math.Clamp(halfWidth * Canvas.Size.Y / Canvas.Size.X, Nearest, Farthest);
        camera.HalfHeight += (wanted - camera.HalfHeight) * Pace * GameTime.Delta;
    }

    static float Outermost(Dictionary<int, HeroPvpInGameControl> team)
    {
        float farthest = 0;
        foreach (var fighter in team.Values)
            if (fighter.curBlood > 0) farthest = Math.Max(farthest, Math.Abs(fighter.Node.X));
        return farthest;
    }
}
