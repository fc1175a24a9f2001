namespace Grimhold;

/// <summary>Remembers where damage numbers have popped up of late, so that the next one lands on none of them.</summary>
public sealed class NumberPlaces
{
    /// <summary>The room that a number takes.</summary>
    const float Wide = 1.6f, High = 0.8f;
    /// <summary>At most so many numbers come in this time, in seconds.</summary>
    const int AtOnce = 5;
    const double Fresh = 0.45;

    /// <summary>The places of the last numbers, and since when. They are used in turn, and last until a number has faded.</summary>
    readonly (Vector2 At, double Since)[] taken = new (Vector2, double)[2 * AtOnce];
    int oldest;

    public NumberPlaces() => Array.Fill(taken, (default, double.NegativeInfinity));

    /// <summary>Takes a place for a number. False if there is no room now.</summary>
    public bool TryTake(Vector2 at)
    {
        double now = GameTime.Now;
        if (now - taken[(oldest + AtOnce) % taken.Length].Since < Fresh) return false;
        foreach (var (other, since) in taken)
            if (now - since < TextDamage.Lasts && Math.Abs(other.X - at.X) < Wide
                && Math.Abs(other.Y + TextDamage.RisenAfter(now - since) - at.Y) < High) return false;
        taken[oldest] = (at, now);
        oldest = (oldest + 1) % taken.Length;
        return true;
    }
}
