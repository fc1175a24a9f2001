namespace Grimhold;

/// <summary>Where damage numbers have popped up of late, so that the next one does not land on them.</summary>
public sealed class NumberPlaces
{
    /// <summary>A number, and the seconds until it has risen out of the way.</summary>
    const float Wide = 1.1f, High = 0.6f, Stays = 0.45f;

    /// <summary>Also as many as may be new at a time.</summary>
    readonly (Vector2 At, double Until)[] taken = new (Vector2, double)[8];

    /// <summary>False if there is no room now.</summary>
    public bool TryTake(Vector2 at)
    {
        int free = -1;
        for (int i = 0; i < taken.Length; i++)
        {
            if (taken[i].Until <= GameTime.Now) free = i;
            else if (Math.Abs(taken[i].At.X - at.X) < Wide && Math.Abs(taken[i].At.Y - at.Y) < High) return false;
        }
        if (free >= 0) taken[free] = (at, GameTime.Now + Stays);
        return free >= 0;
    }
}
