/*
 * Changes values of nodes, boxes, tints and fills, or a free number, over time. The extension
 * methods in Tweening put a Run into the current world's Tweens and hand back a Tween, a small
 * handle whose chained calls write settings into that Run. Advance counts down the delay, reads
 * the start value once, adds the time passed and writes the eased value. Runs are pooled: an ended
 * one is marked Over, cleared at the end of Advance and given a new Life, so that older handles no
 * longer reach it. Chain the settings before the tween begins, as the ease decides how its start
 * is found.
 */
using Vector4 = Microsoft.Xna.Framework.Vector4;

namespace Grimhold.Engine;

/// <summary>Something that can be coloured, and faded.</summary>
public interface ITinted { Color Tint { get; set; } }

/// <summary>Something that can be filled from 0 to 1.</summary>
public interface IFilled { float Fill { get; set; } }

/// <summary>
/// Moves a value to a target: node.MoveTo(p, 0.3f).Delay(0.2f).Ease(Ease.OutQuart).Then(Done).
/// A new tween does not replace one on the same value: both run.
/// </summary>
public readonly struct Tween
{
    internal readonly Tweens.Run? run;
    /// <summary>
    /// The Life of the run when this handle was made; once the run is cleared the two differ.
    /// </summary>
    readonly int life;

    internal Tween(Tweens.Run run)
    {
        this.run = run;
        life = run.Life;
    }

    /// <summary>
    /// Null for a default handle and for a run that has gone back to the pool. Without the check of
    /// Life, a kept handle could stop or change a stranger's tween that reuses the run.
    /// </summary>
    Tweens.Run? Live => run is { } r && r.Life == life ? r : null;

    /// <summary>Lets the tween begin after this time; the start value is read only then.</summary>
    public Tween Delay(float seconds) { if (Live is { } r) r.Delay = seconds; return this; }
    /// <summary>
    /// Ease.Punch also changes what the target means: it becomes an offset from the start value,
    /// and the tween ends on the start.
    /// </summary>
    public Tween Ease(Ease ease) { if (Live is { } r) r.Ease = ease; return this; }

    /// <summary>Lets the tween run on in a pause.</summary>
    public Tween Real() { if (Live is { } r) r.Real = true; return this; }

    /// <summary>Repeats the tween, so many times in all; 0 is endless.</summary>
    public Tween Loops(int times = 0, bool backAndForth = false)
    {
        if (Live is not { } r) return this;
        r.Loops = times;
        r.BackAndForth = backAndForth;
        return this;
    }
    /// <summary>
    /// Holds one callback, so a second call replaces the first. It runs after the last round, but
    /// not after Stop or when the node is gone.
    /// </summary>
    public Tween Then(Action done) { if (Live is { } r) r.Done = done; return this; }

    /// <summary>Ends the tween where it is, without calling back.</summary>
    public void Stop() { if (Live is { } r) r.Over = true; }
    /// <summary>
    /// True during the delay too; false as soon as the run is Over, even before it is cleared.
    /// </summary>
    public bool IsRunning => Live is { Over: false };
}

public sealed class Tweens
{
    /// <summary>
    /// Chooses the property in both Read and Write, so a new kind needs a case in each. Number has
    /// no property: its start is given and its values go to Set.
    /// </summary>
    internal enum Kind { Position, WorldPosition, X, Y, Scale, Rotation, Anchored, BoxSize, Tint, Alpha, Fill, Number }

    internal sealed class Run
    {
        public int Life;
        public Kind Kind;
        public Node Node = null!;
        public object? Target;
        /// <summary>
        /// A single number travels in X, and a pair in X and Y; only a tint uses all four.
        /// </summary>
        public Vector4 From, To;
        public float Length, Delay, At;
        public Ease Ease;
        public bool Real, BackAndForth, Over, Begun;
        public int Loops, Round;
        public Action? Done;
        public Action<float>? Set;
    }

    /// <summary>
    /// Kept in the order of adding: of two tweens on one value, the later writes last and wins the
    /// frame.
    /// </summary>
    readonly List<Run> all = [];
    readonly Stack<Run> free = new();

    internal Tween Add(Node node, Kind kind, object? target, Vector4 to, float seconds, Action<float>? set = null)
    {
        // A pooled run keeps old settings, so they are set again below. Life must stay as it is,
        // and From is filled later.
        var r = free.Count > 0 ? free.Pop() : new();
        r.Node = node;
        r.Kind = kind;
        r.Target = target;
        r.To = to;
        r.Length = seconds;
        r.Set = set;
        r.Delay = 0;
        r.At = 0;
        r.Ease = Engine.Ease.OutQuad;
        r.Real = false;
        r.BackAndForth = false;
        // A gone node still gets a run, so that the caller can chain on; it is over from the start
        // and never calls back.
        r.Over = node.IsGone;
        r.Begun = false;
        r.Loops = 1;
        r.Round = 0;
        r.Done = null;
        all.Add(r);
        node.tweens++;
        return new(r);
    }

    /// <summary>Ends all tweens of an object; calls nothing back.</summary>
    internal void StopAll(Node node)
    {
        // Only marks the runs and leaves the list alone, so a callback may call this while Advance
        // is going through it.
        if (node.tweens == 0) return;
        foreach (var r in all)
            if (ReferenceEquals(r.Node, node)) r.Over = true;
    }

    public void Advance()
    {
        // The count is taken first, so a tween added by a callback waits for the next Advance.
        int count = all.Count;
        for (int i = 0; i < count; i++)
        {
            var r = all[i];
            if (r.Over) continue;
            if (r.Node.IsGone) { r.Over = true; continue; }
            float passed = GameTime.Passed(r.Real);
            if (r.Delay > 0)
            {
                r.Delay -= passed;
                if (r.Delay > 0) continue;
                // The time left over from the delay counts for the tween: a delay of 0.05 and a
                // frame of 0.08 leave -0.03, so it starts 0.03 in.
                passed = -r.Delay;
                r.Delay = 0;
            }
            if (!r.Begun)
            {
                // Count has already set From for a Number. Begun is set only after this, so a
                // punch does not find itself in Rest.
                if (r.Kind != Kind.Number) r.From = r.Ease == Engine.Ease.Punch ? Rest(r) : Read(r);
                r.Begun = true;
            }
            r.At += passed;
            // An exception from a setter, Set or Done ends this tween alone; the others still get
            // their step.
            try { Step(r); }
            catch (Exception e)
            {
                r.Over = true;
                Log.Error($"a tween of \"{r.Node.Path}\"", e);
            }
        }
        // Goes backwards, so that RemoveAt shifts only runs already looked at.
        for (int i = all.Count - 1; i >= 0; i--)
            if (all[i].Over)
            {
                var r = all[i];
                all.RemoveAt(i);
                // Cuts off the old handles before the run can be used again. The node's count must
                // drop before Node is cleared, and the emptied references keep the pool from
                // holding objects alive.
                r.Life++;
                r.Node.tweens--;
                r.Node = null!;
                r.Target = null;
                r.Done = null;
                r.Set = null;
                free.Push(r);
            }
    }

    /// <summary>The value that a punch swings round: if the last one still does, the same as that.</summary>
    Vector4 Rest(Run punch)
    {
        // A second punch in mid-swing would otherwise take the swung value as its rest, and leave
        // the node there.
        foreach (var r in all)
            if (r is { Begun: true, Over: false, Ease: Engine.Ease.Punch } && ReferenceEquals(r.Node, punch.Node) && r.Kind == punch.Kind)
                return r.From;
        return Read(punch);
    }

    static void Step(Run r)
    {
        // One long frame can finish several rounds: with three loops of 0.5 and At at 1.2, two
        // rounds go by and 0.2 is left, so t is 0.4.
        while (r.At >= r.Length)
        {
            r.Round++;
            // Loops of 0 never ends by count. A length of 0 or less ends at once whatever the
            // loops, or this would go round for ever.
            if (r.Loops > 0 && r.Round >= r.Loops || r.Length <= 0)
            {
                // An even number of rounds there and back ends on the start: two end on From,
                // three on To.
                bool back = r.BackAndForth && r.Round % 2 == 0;
                Write(r, r.Ease == Engine.Ease.Punch || back ? 0 : 1);
                // Set before the callback, so that IsRunning is already false inside it.
                r.Over = true;
                r.Done?.Invoke();
                return;
            }
            r.At -= r.Length;
        }
        float t = r.At / r.Length;
        // After an odd number of finished rounds the way leads back, so the time runs from 1 to 0
        // before it is eased.
        if (r.BackAndForth && r.Round % 2 == 1) t = 1 - t;
        Write(r, Easing.Of(r.Ease, t));
    }

    static Vector4 Read(Run r) => r.Kind switch
    {
        Kind.Position => Of(r.Node.Position),
        Kind.WorldPosition => Of(r.Node.WorldPosition),
        Kind.X => new(r.Node.X, 0, 0, 0),
        Kind.Y => new(r.Node.Y, 0, 0, 0),
        Kind.Scale => Of(r.Node.Scale),
        Kind.Rotation => new(r.Node.Rotation, 0, 0, 0),
        Kind.Anchored => Of(((Box)r.Target!).Anchored),
        Kind.BoxSize => Of(((Box)r.Target!).Size),
        Kind.Tint => ((ITinted)r.Target!).Tint.ToVector4(),
        Kind.Alpha => new(((ITinted)r.Target!).Tint.A / 255f, 0, 0, 0),
        Kind.Fill => new(((IFilled)r.Target!).Fill, 0, 0, 0),
        _ => r.From,
    };

    static Vector4 Of(Vector2 v) => new(v.X, v.Y, 0, 0);

    static void Write(Run r, float share)
    {
        Vector4 v;
        // Writes the target itself, which the sum below could miss by rounding.
        if (share == 1) v = r.To;
        else if (r.Ease == Engine.Ease.Punch) v = r.From + r.To * share;
        else v = r.From + (r.To - r.From) * share;
        switch (r.Kind)
        {
            case Kind.Position: r.Node.Position = new(v.X, v.Y); break;
            case Kind.WorldPosition: r.Node.WorldPosition = new(v.X, v.Y); break;
            case Kind.X: r.Node.X = v.X; break;
            case Kind.Y: r.Node.Y = v.X; break;
            case Kind.Scale: r.Node.Scale = new(v.X, v.Y); break;
            case Kind.Rotation: r.Node.Rotation = v.X; break;
            case Kind.Anchored: ((Box)r.Target!).Anchored = new(v.X, v.Y); break;
            case Kind.BoxSize: ((Box)r.Target!).Size = new(v.X, v.Y); break;
            case Kind.Tint: ((ITinted)r.Target!).Tint = new Color(v); break;
            case Kind.Alpha:
                var tinted = (ITinted)r.Target!;
                // Takes the colour as it is now and changes only alpha. An ease may overshoot, and
                // without the clamp the cast to byte could not hold the value.
                tinted.Tint = new Color(tinted.Tint.R, tinted.Tint.G, tinted.Tint.B, (byte)Math.Clamp(MathF.Round(v.X * 255), 0, 255));
                break;
            case Kind.Fill: ((IFilled)r.Target!).Fill = v.X; break;
            case Kind.Number: r.Set!(v.X); break;
        }
    }
}

public sealed partial class Node
{
    /// <summary>
    /// Add raises it and the clearing in Advance lowers it, so StopAll can skip the search at 0.
    /// </summary>
    internal int tweens; // that have not been cleared away yet
}

public static class Tweening
{
    static Tween Add(Node n, Tweens.Kind kind, object? target, float x, float y, float seconds) =>
        World.Now.Tweens.Add(n, kind, target, new(x, y, 0, 0), seconds);

    /// <summary>Moves a node to a place in its parent's frame.</summary>
    public static Tween MoveTo(this Node n, Vector2 to, float seconds) => Add(n, Tweens.Kind.Position, null, to.X, to.Y, seconds);
    public static Tween MoveToWorld(this Node n, Vector2 to, float seconds) => Add(n, Tweens.Kind.WorldPosition, null, to.X, to.Y, seconds);
    public static Tween MoveToX(this Node n, float x, float seconds) => Add(n, Tweens.Kind.X, null, x, 0, seconds);
    public static Tween MoveToY(this Node n, float y, float seconds) => Add(n, Tweens.Kind.Y, null, y, 0, seconds);
    public static Tween ScaleTo(this Node n, Vector2 to, float seconds) => Add(n, Tweens.Kind.Scale, null, to.X, to.Y, seconds);
    public static Tween ScaleTo(this Node n, float to, float seconds) => Add(n, Tweens.Kind.Scale, null, to, to, seconds);

    /// <summary>Makes a node swing round its present size and end on it.</summary>
    public static Tween PunchScale(this Node n, float by, float seconds) =>
        Add(n, Tweens.Kind.Scale, null, by, by, seconds).Ease(Ease.Punch);
    public static Tween PunchPosition(this Node n, Vector2 by, float seconds) =>
        Add(n, Tweens.Kind.Position, null, by.X, by.Y, seconds).Ease(Ease.Punch);
    /// <summary>
    /// Goes straight through the numbers, not the shorter way round: from 350 to 10 it passes 180.
    /// </summary>
    public static Tween RotateTo(this Node n, float degrees, float seconds) => Add(n, Tweens.Kind.Rotation, null, degrees, 0, seconds);
    public static Tween MoveTo(this Box b, Vector2 anchored, float seconds) =>
        Add(b.Node, Tweens.Kind.Anchored, b, anchored.X, anchored.Y, seconds);
    public static Tween SizeTo(this Box b, Vector2 size, float seconds) => Add(b.Node, Tweens.Kind.BoxSize, b, size.X, size.Y, seconds);
    /// <summary>
    /// Calls the world's Add itself, as a colour needs all four parts and the short Add carries
    /// two.
    /// </summary>
    public static Tween TintTo<T>(this T c, Color to, float seconds) where T : Component, ITinted =>
        World.Now.Tweens.Add(c.Node, Tweens.Kind.Tint, c, to.ToVector4(), seconds);
    public static Tween FadeTo<T>(this T c, float alpha, float seconds) where T : Component, ITinted =>
        Add(c.Node, Tweens.Kind.Alpha, c, alpha, 0, seconds);
    public static Tween FillTo<T>(this T c, float to, float seconds) where T : Component, IFilled =>
        Add(c.Node, Tweens.Kind.Fill, c, to, 0, seconds);

    /// <summary>Runs any number from one value to another, and hands it over in each frame.</summary>
    public static Tween Count(this Node n, float from, float to, float seconds, Action<float> set)
    {
        var tween = World.Now.Tweens.Add(n, Tweens.Kind.Number, null, new(to, 0, 0, 0), seconds, set);
        // Can be set at once, as Advance reads no start for a Number; set is first called in an
        // Advance, not here.
        tween.run!.From = new(from, 0, 0, 0);
        return tween;
    }

    /// <summary>Ends all tweens of this object; calls nothing back.</summary>
    public static void StopTweens(this Node n) => World.Now.Tweens.StopAll(n);
}
