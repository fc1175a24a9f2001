using System.Runtime.Intrinsics;

namespace Grimhold.Engine;

public sealed partial class Figure
{
    /// <summary>How many degrees to either side a clip for aiming covers, and how many the figure turns in a second.</summary>
    const float WidestAim = 60, AimSpeed = 900;

    static Vector256<float>[] pose = [], added = []; // of the figure that is being posed

    Affine[] at = []; // by place in the skeleton
    int[] places = []; // of the parts, in drawing order
    float[] shown = []; // by part in drawing order, 0 to 1
    Skeleton.Bob[] bobs = [];
    Skeleton? posed;
    readonly List<(float Layer, int Part)> order = []; // empty: as drawn
    bool isMoved = true, isAmmoGone, isAiming;
    float swinging, aimed;
    (int Under, int Over, int Aiming) said; // by the clips, of what is shown and in which order
    Rect? bounds;

    /// <summary>A node at which the figure aims; it may lie anywhere.</summary>
    public Node? AimPoint { get; set; }

    /// <summary>Where the figure aims, in degrees clockwise from straight up, as long as there is no aim point; none: nowhere.</summary>
    public float? Aim { get; set; }

    void HasMoved()
    {
        isMoved = true;
        bounds = null;
    }

    float? AimAngle()
    {
        if (AimPoint == null) return Aim;
        var to = Node.ToOwn(AimPoint.WorldPosition);
        if (Rig is { } r) to -= new Vector2(r.Shoulder.X - r.Feet.X, r.Feet.Y - r.Shoulder.Y) * (r.Scale * Unit);
        return MathF.Atan2(to.X, to.Y) * (180 / MathF.PI);
    }

    /// <summary>
    /// Turns the figure towards its aim, but not from one frame to the next: most is how far it may turn now, in degrees.
    /// </summary>
    void TurnToAim(float most)
    {
        var angle = AimAngle();
        aimed += Math.Clamp(Math.Clamp(angle ?? 0, -WidestAim, WidestAim) - aimed, -most, most);
        isAiming = angle is not null || aimed != 0;
    }

    /// <summary>Brings the figure's pose up to date; done only for figures that somebody sees or asks about.</summary>
    void Settle()
    {
        if (!isMoved) return;
        isMoved = false;
        var skeleton = Skeleton;
        int n = skeleton.Count;
        if (looks.Length != skeleton.Parts.Length) ChooseLooks();
        if (!ReferenceEquals(posed, skeleton))
        {
            posed = skeleton;
            places = skeleton.PlaceOf;
            said = (-1, 0, 0);
            at = new Affine[n];
            shown = new float[skeleton.Parts.Length];
            bobs = new Skeleton.Bob[skeleton.HangingCount];
        }
        if (pose.Length < n)
        {
            pose = new Vector256<float>[n + 8];
            added = new Vector256<float>[n + 8];
        }
        var p = pose.AsSpan(0, n);
        (int Under, int Over, int Aiming) says = (tracks[0].Read(p), 0, 0);
        if (!tracks[1].IsEmpty)
        {
            var more = added.AsSpan(0, n);
            says.Over = tracks[1].Read(more);
            Clip.Add(p, more);
        }
        if (tracks[0].IsUnseen) TurnToAim(2 * WidestAim);
        if (isAiming && Find("aim") is { } aiming)
        {
            var more = added.AsSpan(0, n);
            more.Clear();
            says.Aiming = aiming.Read((aimed / (2 * WidestAim) + 0.5f) * aiming.Length, skeleton.Where(aiming), more);
            Clip.Add(p, more);
        }
        skeleton.Place(p, at, bobs, swinging);
        swinging = 0;
        if (says != said) ReadShown(skeleton, p);
        said = says;
    }

    /// <summary>Reads from the pose which parts are shown, and in which order.</summary>
    void ReadShown(Skeleton skeleton, ReadOnlySpan<Vector256<float>> pose)
    {
        const int show = (int)ClipChange.Show, layer = (int)ClipChange.Layer;
        static float Share(float said, float otherwise) => said == 0 ? otherwise : (said - Clip.Said) / 100;
        float all = Share(pose[Skeleton.All][show], 1);
        bool isOrdered = true;
        for (int i = 0; i < shown.Length; i++)
        {
            var change = pose[skeleton.PlaceOf[i]];
            shown[i] = all * Share(change[show], skeleton.Parts[i].Hidden ? 0 : 1);
            isOrdered &= change[layer] is 0 or Clip.Said;
        }
        isAmmoGone = pose[Skeleton.Ammo][show] == Clip.Said;
        order.Clear();
        if (isOrdered) return;
        for (int i = 0; i < shown.Length; i++)
        {
            float said = pose[skeleton.PlaceOf[i]][layer], own = said == 0 ? 0 : said - Clip.Said;
            int place = order.Count;
            while (place > 0 && order[place - 1].Layer > own) place--;
            order.Insert(place, (own, i));
        }
    }

    // ---------------------------------------------------------------- drawing

    /// <summary>The transformation from units of the drawing, y down, to the node's own frame.</summary>
    Affine Frame
    {
        get
        {
            float k = Rig!.Scale * Unit;
            return new(k, 0, 0, -k, -Rig.Feet.X * k, Rig.Feet.Y * k);
        }
    }

    /// <summary>
    /// Where a part's joint is now in the world, and its turn in degrees; "tip" is the upper end of what is drawn there, such as a
    /// muzzle. For a part that the figure lacks: its own place.
    /// </summary>
    public (Vector2 Position, float Rotation) PlaceOf(string part, bool tip = false)
    {
        if (Rig is null) return (Node.WorldPosition, Node.WorldRotation);
        Settle();
        int i = 0;
        while (i < places.Length && Skeleton.Parts[i].Id != part) i++;
        if (i == places.Length) return (Node.WorldPosition, Node.WorldRotation);
        var m = Node.Matrix * Frame * at[places[i]];
        var up = m.ApplyDirection(-Vector2.UnitY);
        var point = Skeleton.Parts[i].Pivot;
        if (tip && looks[i].Sprite is not null) point.Y = looks[i].At.Y;
        return (m.Apply(point), MathF.Atan2(-up.X, up.Y) * (180 / MathF.PI));
    }

    /// <summary>How much room the figure takes on the ground, in the node's own frame.</summary>
    internal float GroundWidth => Rig is { } r ? r.Feet.X * 2 * r.Scale * Unit : 0;

    /// <summary>The box around all that is drawn of the figure; its middle is where one aims at it.</summary>
    public override Rect LocalBounds
    {
        get
        {
            if (bounds is { } known) return known;
            if (Rig is null) return default;
            Settle();
            float left = float.MaxValue, top = float.MaxValue, right = float.MinValue, bottom = float.MinValue;
            for (int i = 0; i < shown.Length; i++)
            {
                if (shown[i] <= 0 || looks[i].Sprite is null) continue;
                ref var m = ref at[places[i]];
                ref var look = ref looks[i];
                var corner = m.Apply(look.At);
                float ax = m.A * look.Size.X, ay = m.B * look.Size.X, bx = m.C * look.Size.Y, by = m.D * look.Size.Y;
                left = MathF.Min(left, corner.X + MathF.Min(ax, 0) + MathF.Min(bx, 0));
                right = MathF.Max(right, corner.X + MathF.Max(ax, 0) + MathF.Max(bx, 0));
                top = MathF.Min(top, corner.Y + MathF.Min(ay, 0) + MathF.Min(by, 0));
                bottom = MathF.Max(bottom, corner.Y + MathF.Max(ay, 0) + MathF.Max(by, 0));
            }
            var found = left > right ? new Rect(Rig.Feet.X, Rig.Feet.Y, 0, 0) : new Rect(left, top, right - left, bottom - top);
            bounds = found = found.Through(Frame);
            return found;
        }
    }

    /// <summary>
    /// The pictures of the figure as they stand now, the farthest first, for whoever draws without a window. Place leads from a
    /// square of size 1, y down, that holds the picture's area to the node's own frame.
    /// </summary>
    internal IEnumerable<(Sprite Sprite, Affine Place, float Shown)> Drawn()
    {
        if (Rig is null) yield break;
        Settle();
        for (int n = 0; n < shown.Length; n++)
        {
            int i = order.Count == 0 ? n : order[n].Part;
            var look = LookOf(i);
            if (shown[i] > 0 && look.Sprite != null)
                yield return (look.Sprite,
                    Frame * at[places[i]] * new Affine(look.Size.X, 0, 0, look.Size.Y, look.At.X, look.At.Y), shown[i]);
        }
    }

    protected internal override void Draw(Painter to)
    {
        if (Rig is null || Tint.A == 0) return;
        Settle();
        var frame = to.View * Node.Matrix * Frame;
        var colour = to.Mix(Tint);
        var shown = this.shown;
        var overlay = Overlay;
        var isOrdered = order.Count == 0;
        for (int n = 0; n < shown.Length; n++)
        {
            int i = isOrdered ? n : order[n].Part;
            ref var look = ref LookOf(i);
            if (shown[i] <= 0 || look.Sprite is null || to.CellOf(look.Sprite) is not { } cell) continue;
            to.Quad(cell, frame * at[places[i]], new(look.At.X, look.At.Y + look.Size.Y), new(look.At.X + look.Size.X, look.At.Y),
                shown[i] < 1 ? colour * shown[i] : colour, overlay);
        }
    }

    ref PartLook LookOf(int part) => ref part == weaponAt && isAmmoGone ? ref emptyWeapon : ref looks[part];
}
