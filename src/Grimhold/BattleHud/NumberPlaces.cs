namespace Grimhold;

/// <summary>Remembers where damage numbers have popped up of late, so that the next one does not land on them.</summary>
public sealed class NumberPlaces
{
    /// <summary>The room that a number takes, and the seconds until it has risen out of the way.</summary>
    const float Wide = 1.6f, High = 0.8f, Stays = 0.45f;

    /// <summary>The places that are taken, and until when. Only so many can be new at a time; they are used in turn.</summary>
    readonly (Vector2 At, double Until)[] taken = new (Vector2, double)[5];
    int oldest;

    /// <summary>Takes a place for a number. False if there is no room now.</summary>
    public bool TryTake(Vector2 at)
    {
        if (taken[oldest].Until > GameTime.Now) return false;
        foreach (var (other, until) in taken)
            if (until > GameTime.Now && Math.Abs(other.X - at.X) < Wide && Math.Abs(other.Y - at.Y) < High) return false;
        taken[oldest] = (at, GameTime.Now + Stays);
        oldest = (oldest + 1) % taken.Length;
        return true;
    }
}
