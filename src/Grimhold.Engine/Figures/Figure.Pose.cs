using System.Runtime.Intrinsics;

namespace Grimhold.Engine;

public sealed partial class Figure
{
    /// Degrees to either side that a clip for aiming covers.
    const float WidestAim = 60;

    static Vector256<float>[] pose = [], added = []; // of the figure that is being posed

    Affine[] at = []; // by place in the skeleton
    float[] shown = []; // by part in drawing order, 0 to 1
    Skeleton.Bob[] bobs = [];
    readonly List<(float Layer, int Part)> order = []; // empty: as drawn
    bool isMoved = true, isAmmoGone;
    float swinging;
    Rect? bounds;
    float? aim;

    /// A node at which it aims; it may lie anywhere.
    [Optional] public Node? AimPoint { get; set; }

    /// Where it aims, in degrees clockwise from straight up, as long as there is no aim point; none: nowhere.
    public float? Aim
    {
        get => aim;
        set { aim = value; HasMoved(); }
    }

    void HasMoved()
    {
        isMoved = true;
        bounds = null;
    }

    float? AimAngle()
    {
        if (AimPoint == null) return aim;
        var to = Node.ToOwn(AimPoint.WorldPosition);
        if (Rig is { } r) to -= new Vector2(r.Shoulder.X - r.Feet.X, r.Feet.Y - r.Shoulder.Y) * (r.Scale * Unit);
        return MathF.Atan2(to.X, to.Y) * (180 / MathF.PI);
    }

    /// Brings the pose up to date; done only for figures that somebody sees or asks about.
    void Settle()
    {
        if (!isMoved) return;
        isMoved = false;
        var skeleton = Skeleton;
        int n = skeleton.Count;
        if (looks.Length != skeleton.Parts.Length) ChooseLooks();
        if (at.Length != n) (at, shown, bobs) = (new Affine[n], new float[skeleton.Parts.Length], new Skeleton.Bob[skeleton.HangingCount]);
        if (pose.Length < n) (pose, added) = (new Vector256<float>[n + 8], new Vector256<float>[n + 8]);
        var p = pose.AsSpan(0, n);
        tracks[0].Read(p);
        if (!tracks[1].IsEmpty)
        {
            var more = added.AsSpan(0, n);
            tracks[1].Read(more);
            Clip.Add(p, more);
        }
        if (AimAngle() is { } angle && Find("aim") is { } aiming)
        {
            var more = added.AsSpan(0, n);
            more.Clear();
            aiming.Read(Math.Clamp(angle / (2 * WidestAim) + 0.5f, 0, 1) * aiming.Length, skeleton.Where(aiming), more);
            Clip.Add(p, more);
        }
        skeleton.Place(p, at, bobs, swinging);
        swinging = 0;
        ReadJumps(skeleton, p);
    }

    /// What is shown, and in which order.
    void ReadJumps(Skeleton skeleton, ReadOnlySpan<Vector256<float>> pose)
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

    /// From units of the drawing, y down, to the node's own frame.
    Affine Frame
    {
        get
        {
            float k = Rig!.Scale * Unit;
            return new(k, 0, 0, -k, -Rig.Feet.X * k, Rig.Feet.Y * k);
        }
    }

    /// How much room it takes on the ground, in the node's own frame.
    internal float GroundWidth => Rig is { } r ? r.Feet.X * 2 * r.Scale * Unit : 0;

    /// Around all that is drawn; its middle is where one aims at the figure.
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
                ref var m = ref at[Skeleton.PlaceOf[i]];
                ref var look = ref looks[i];
                var corner = m.Apply(Skeleton.Parts[i].Pivot + look.At);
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

    protected internal override void Draw(Painter to)
    {
        if (Rig is null || Tint.A == 0) return;
        Settle();
        var m = Node.Matrix * Frame;
        if (order.Count == 0)
            for (int i = 0; i < shown.Length; i++) DrawPart(to, i, m);
        else
            foreach (var (_, i) in order) DrawPart(to, i, m);
    }

    void DrawPart(Painter to, int i, in Affine frame)
    {
        if (shown[i] <= 0) return;
        ref var look = ref i == weaponAt && isAmmoGone ? ref emptyWeapon : ref looks[i];
        if (look.Sprite is null) return;
        var m = frame * at[Skeleton.PlaceOf[i]];
        var a = m.Apply(Skeleton.Parts[i].Pivot + look.At);
        var across = new Vector2(m.A * look.Size.X, m.B * look.Size.X);
        var down = new Vector2(m.C * look.Size.Y, m.D * look.Size.Y);
        var tint = shown[i] >= 1 ? Tint : Tint with { A = (byte)(Tint.A * shown[i]) };
        to.Draw(look.Sprite, a + down, a + down + across, a + across, a, tint, Overlay);
    }
}
