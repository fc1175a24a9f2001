namespace Grimhold;

/// <summary>What the street knows of an enemy, and what it tells him.</summary>
public sealed class Footing(Enemy who)
{
    /// <summary>The breadth from which on a figure takes more than one place, and how many.</summary>
    const float Large = 1.15f, PlacesOfLarge = 1.5f;
    const float Slightest = 0.8f, Broadest = 3;
    /// <summary>
    /// How far a figure may stand beyond the outermost lane. That is less the more room it takes: an elbow over the kerb is fine.
    /// </summary>
    const float Kerb = 0.15f, Elbow = 0.2f;

    public readonly Enemy Who = who;

    // What he is like.
    public float Breadth, Height, Places;
    public bool Leads;

    // What he does.
    public Vector2 At;
    public float Pace;
    /// <summary>Tells whether he does not walk on: he strikes, is stunned or waits.</summary>
    public bool Stands;
    public bool Strikes;

    /// <summary>
    /// The answers of the street: the share of his pace for which there is room, and how many units a second he goes to the side.
    /// </summary>
    public float Room = 1, Side;

    // For the street alone.
    public float Edge, Push, Way;
    public bool IsIn, IsBlocked;
    /// <summary>Seconds in which he knew a free place and was pushed back.</summary>
    public float Waited;

    /// <summary>Begins a new life, in which he is so much larger than drawn.</summary>
    public void Begin(float breadth, float height, bool leads)
    {
        Breadth = Math.Clamp(breadth, Slightest, Broadest);
        Height = height;
        Leads = leads;
        Places = Breadth > Large ? PlacesOfLarge : 1;
        Room = 1;
        Side = 0;
        Way = 0;
        Waited = 0;
        IsIn = false;
    }

    /// <summary>Notes what he does, before the street decides.</summary>
    public void Look(float pace, bool stands, bool strikes)
    {
        At = Who.Node.WorldPosition;
        Edge = Street.OutermostAt(At.Y) + Kerb - Elbow * (Breadth - Slightest);
        Pace = pace;
        Stands = stands;
        Strikes = strikes;
        Room = 1;
        Push = 0;
        IsBlocked = false;
    }
}
