namespace Grimhold;

/// <summary>
/// Draws who comes along the street: the farther, the farther behind; and rising head first behind its end while still beyond it. A
/// leader is drawn before all that is thrown at him, also where he hides a machine at the wall.
/// What is seen lies below "body". The node itself only keeps to its lane, for lanes part as the street widens.
/// </summary>
public sealed class StreetWalker : Component
{
    /// <summary>
    /// The heights of the tallest figure and of the smallest leader: nobody but leaders is drawn taller, so one sees who leads.
    /// </summary>
    const float Tallest = 2.1f, SmallestLeader = 2.7f;
    const int Rising = 1; // between the street's two pictures
    /// <summary>
    /// The line above which the band of the screen lies: who would reach it is smaller in the distance. Some steps later he is as large as
    /// he gets.
    /// </summary>
    const float Headroom = 7.3f, WholeAfter = 3;
    const float LongestStep = 0.5f; // farther than this it was put there
    const int BeforeEffects = 475;

    public Node body;
    /// <summary>How high the figure reaches as its parts are drawn, in units, up to the top of its head.</summary>
    public float tall = 1.7f;

    /// <summary>How many times as large the figure is as its parts are drawn.</summary>
    public float Growth => leads ? Math.Max(1, SmallestLeader / tall) : Math.Min(1, Tallest / tall);
    /// <summary>How high the figure reaches as it is seen near the wall, up to the top of its head.</summary>
    public float Height => tall * Growth;

    [NotCopied] readonly List<Renderer> renderers = [];
    bool leads, isRising, standsOut;
    float lastY;

    protected override void OnCreated() => body.GetAllBelow(renderers, inactive: true);

    protected override void OnEnabled()
    {
        lastY = Node.WorldPosition.Y;
        Place();
    }

    protected override void OnLateFrame()
    {
        if (Node.WorldPosition.Y != lastY) Place();
    }

    /// <summary>Begins a life of the figure, in which the others follow it or not.</summary>
    public void Begin(bool isLeader)
    {
        leads = isLeader;
        Place();
    }

    void Place()
    {
        float y = Node.WorldPosition.Y;
        if (y != lastY && Math.Abs(y - lastY) < LongestStep) Node.X *= Street.OutermostAt(y) / Street.OutermostAt(lastY);
        Node.Depth = lastY = y;
        float far = leads ? Math.Min(1, (Headroom - Street.End) / Height) : 1;
        body.Scale = new(Growth * (leads ? float.Lerp(far, 1, Math.Clamp((Street.End - y) / WholeAfter, 0, 1)) : Street.ScaleAt(y)));
        body.IsOn = y < Street.End + Height; // below that even its hat is hidden, and need not be drawn
        bool isBeyond = y > Street.End;
        if (isBeyond) body.Y = 2 * (Street.End - y);
        else if (isRising) body.Y = 0;
        if (isBeyond != isRising) Rise(isBeyond);
        StandOut(leads && !isBeyond);
    }

    void Rise(bool on)
    {
        isRising = on;
        foreach (var renderer in renderers)
        {
            renderer.SortingLayer = on ? SortingLayer.Background : SortingLayer.Default;
            renderer.Order += on ? Rising : -Rising;
        }
    }

    void StandOut(bool on)
    {
        if (on == standsOut) return;
        standsOut = on;
        foreach (var renderer in renderers)
            if (renderer.Order >= (on ? 0 : BeforeEffects)) // what lies on the ground stays there
                renderer.Order += on ? BeforeEffects : -BeforeEffects;
    }
}
