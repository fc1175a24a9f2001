using System.Runtime.InteropServices;

namespace Grimhold;

/// <summary>
/// Gives everybody on the street a place of his own, so that each figure is seen. Who comes too close to another steps aside; who
/// finds the way taken goes where there is room, or waits in a second rank; and while the street is full the others wait at its end.
/// </summary>
public sealed class StreetRoom
{
    /// <summary>How many places the street has. Large figures take more than one, leaders come whenever they like.</summary>
    public const float Places = 15;
    /// <summary>The height at which those wait for whom there is no place yet: their heads look over the street's end.</summary>
    public const float Gate = Street.End + 0.4f;
    /// <summary>Nobody is called when so many are on the street.</summary>
    const int Crowd = 16;
    /// <summary>The line that a leader has to pass before anybody else sets out: he walks in alone.</summary>
    const float LeaderIsIn = Street.End - 1.5f;
    /// <summary>How far above the gate somebody may be who is let in without having to stop.</summary>
    const float NearGate = 0.5f;

    /// <summary>
    /// The height above which nobody is seen. Those who are there hurry, so many times their pace, until there are enough whose heads look
    /// over the street's end.
    /// </summary>
    const float Unseen = Gate + 0.9f, Hurry = 3;
    const int Heads = 8;

    /// <summary>The room between the middles of two figures side by side: a share of their widths, and a gap.</summary>
    const float Across = 1.25f, Gap = 0.15f, GapToLeader = 0.2f;
    /// <summary>The room between two behind each other: a share of the front one's height.</summary>
    const float Along = 0.72f, LeastAlongLeader = 1.6f;
    /// <summary>The shares of the room across within which one can't pass another, and which one keeps who looks for a place.</summary>
    const float InTheWay = 0.72f, Comfortable = 0.85f;

    /// <summary>
    /// The pace to the side in units a second, and the shares of it for those who strike and for those who meet a leader.
    /// </summary>
    const float SideStep = 1.1f, OfStrikers = 0.5f, ToLeader = 3;
    /// <summary>How soon they step aside with full pace, and how little room is not worth a step; who strikes has to be pushed.</summary>
    const float Eagerness = 2.5f, NotWorthIt = 0.06f, NotWorthItToStrikers = 0.2f;
    /// <summary>
    /// The share of the pace aside that is left to one who has to stop and knows a free place: he gets there, though others push him back.
    /// </summary>
    const float MostSwayed = 0.6f;
    /// <summary>
    /// How soon he gives way to somebody who stands in between: before he covers a third of him. After so many seconds he no longer does.
    /// </summary>
    const float Considerate = 3, Patience = 1.5f;
    /// <summary>The pace to the side, in units a second, below which he gets nowhere.</summary>
    const float Stuck = 0.1f;
    /// <summary>Units a second by which they change their pace to the side in one.</summary>
    const float Nimble = 4;

    /// <summary>The share of their own pace that is left to those behind a slower one.</summary>
    const float LeastPace = 0.4f;
    /// <summary>They see who stands in their way from so many units away.</summary>
    const float Foresight = 2.6f;
    /// <summary>By how many units a place on the other side has to be nearer to change one's mind.</summary>
    const float Steadfast = 0.5f;

    /// <summary>How far to the side of a goal somebody can stand who strikes it.</summary>
    const float Reach = 0.6f;
    /// <summary>The line from which on they look for a goal, and the one that nobody passes without one.</summary>
    const float SeesGoals = 0, LastStop = -4;

    readonly List<Footing> line = []; // the nearest to the wall first

    static readonly Comparison<Footing> byDistance = (a, b) => a.At.Y.CompareTo(b.At.Y);

    /// <summary>
    /// The places across the street of all who can be struck, where only they can. Without any there is a wall across the whole street.
    /// </summary>
    public List<float> Goals { get; } = [];

    /// <summary>How many can still be called without making a crowd of those who have come.</summary>
    public int LeftToCall => Math.Max(0, Crowd - present);
    int present;

    /// <summary>Gives everybody his place, before the enemies take their steps.</summary>
    public void Step(List<Enemy> enemies)
    {
        line.Clear();
        foreach (var enemy in enemies)
            if (enemy.TakePart()) line.Add(enemy.Footing);
        CollectionsMarshal.AsSpan(line).Sort(byDistance);
        LetIn();
        for (int i = 0; i < line.Count && line[i].At.Y < Unseen; i++)
        {
            for (int front = i - 1; front >= 0 && line[i].At.Y - line[front].At.Y < Foresight; front--) Meet(line[i], line[front]);
            if (line[i].Strikes) continue;
            bool isAstray = Goals.Count > 0 && line[i].At.Y < SeesGoals && !IsGoal(line[i].At.X);
            if (isAstray && line[i].At.Y < LastStop) line[i].Room = 0;
            if (line[i].IsBlocked || isAstray) Seek(i);
            else line[i].Way = 0;
        }
        foreach (var footing in line) Go(footing);
    }

    // ---------------------------------------------------------------- the street's end

    void LetIn()
    {
        float taken = 0;
        int heads = 0;
        bool leaderComes = false;
        present = 0;
        foreach (var one in line)
        {
            one.IsIn |= one.Leads || one.At.Y < Gate - 0.1f;
            if (one.IsIn) Enter(one);
            leaderComes |= one is { Leads: true, At.Y: > LeaderIsIn and < Gate + NearGate };
        }
        foreach (var one in line)
        {
            if (one.At.Y > Unseen) one.Room = one.IsIn || heads < Heads || one.At.Y > Unseen + NearGate ? Hurry : 0;
            if (one.IsIn) continue;
            if (!leaderComes && one.At.Y < Gate + NearGate && taken + one.Places <= Places) Enter(one);
            else
            {
                heads++;
                if (one.At.Y < Gate + NearGate) one.Room = Math.Max(0, (one.At.Y - Gate) / NearGate);
            }
        }

        void Enter(Footing one)
        {
            one.IsIn = true;
            taken += one.Places;
            present++;
        }
    }

    /// <summary>How far somebody can be thrown back before he lands on another.</summary>
    public float Behind(Footing who)
    {
        float room = float.PositiveInfinity;
        foreach (var other in line)
            if (!ReferenceEquals(other, who) && other.At.Y >= who.At.Y && Between(other, who) is var (across, along)
                && Math.Abs(other.At.X - who.At.X) < InTheWay * across)
                room = Math.Min(room, other.At.Y - who.At.Y - along);
        return room;
    }

    /// <summary>Tells whether somebody of usual size would be seen at a place, and hide nobody.</summary>
    public bool IsClear(Vector2 place)
    {
        const float usualBreadth = 0.9f, usualHeight = 1.5f;
        if (place.Y > LeaderIsIn || Math.Abs(place.X) > Street.OutermostAt(place.Y)) return false;
        float scale = Street.ScaleAt(place.Y);
        foreach (var other in line)
        {
            float across = Comfortable * scale * (Across * (usualBreadth + other.Breadth) / 2 + Gap), up = place.Y - other.At.Y;
            if (Math.Abs(place.X - other.At.X) < across && up < Along * scale * other.Height && -up < Along * scale * usualHeight)
                return false;
        }
        return true;
    }

    // ---------------------------------------------------------------- two who meet

    static void Meet(Footing behind, Footing front)
    {
        float x = behind.At.X - front.At.X, y = behind.At.Y - front.At.Y;
        var (across, along) = Between(behind, front);
        float aside = Math.Abs(x) / across, apart = y / along;
        if (aside >= 1) return;
        if (aside < InTheWay && IsInTheWay(front, behind))
        {
            behind.IsBlocked = true;
            KeepBack();
        }
        // He is on his way to a free place at the side. Whoever went on would walk into his back.
        else if (aside < InTheWay && front.Room < LeastPace && !behind.Leads) KeepBack();
        if (apart >= 1) return;
        float near = (1 - aside) * Math.Min(1, 2 * (1 - apart)), way = x == 0 ? 1 : MathF.Sign(x);
        if (!behind.Leads || front.Leads) behind.Push += way * near * (front.Leads ? ToLeader : 1);
        if (!front.Leads || behind.Leads) front.Push -= way * near * (behind.Leads ? ToLeader : 1);
        if (!front.Stands && !behind.Leads && aside < InTheWay)
            behind.Room = Math.Min(behind.Room,
                Math.Max(LeastPace, Math.Min(1, front.Pace * front.Room / Math.Max(0.05f, behind.Pace)) * (0.6f + 0.4f * apart)));

        void KeepBack() => behind.Room = Math.Min(behind.Room, Math.Clamp((apart - 0.95f) / 0.2f, 0, 1));
    }

    static (float Across, float Along) Between(Footing behind, Footing front)
    {
        float scale = Street.ScaleAt(behind.At.Y), across = scale * (Across * (behind.Breadth + front.Breadth) / 2 + Gap),
            along = scale * Along * front.Height;
        return front.Leads || behind.Leads ? (across + GapToLeader, Math.Max(along, LeastAlongLeader)) : (across, along);
    }

    // ---------------------------------------------------------------- a free place

    /// <summary>Looks for a way for one who finds his taken: the nearest place where he can pass, or strike.</summary>
    void Seek(int who)
    {
        var me = line[who];
        float nearest = float.PositiveInfinity;
        for (int i = who - 1; i >= 0 && me.At.Y - line[i].At.Y < Foresight; i--)
        {
            if (!IsInTheWay(line[i], me)) continue;
            float room = Comfortable * Between(me, line[i]).Across;
            Try(line[i].At.X - room);
            Try(line[i].At.X + room);
        }
        foreach (float goal in Goals) Try(goal);
        me.Way = float.IsFinite(nearest) ? Math.Sign(nearest) : 0;

        void Try(float x)
        {
            float way = x - me.At.X, length = Math.Abs(way) + (way * me.Way < 0 ? Steadfast : 0);
            if (Math.Abs(x) <= me.Edge && length < Math.Abs(nearest) && IsFree(who, x)) nearest = way;
        }
    }

    bool IsFree(int who, float x)
    {
        var me = line[who];
        if (Goals.Count > 0 && me.At.Y < SeesGoals && !IsGoal(x)) return false;
        for (int i = who - 1; i >= 0 && me.At.Y - line[i].At.Y < Foresight; i--)
            if (IsInTheWay(line[i], me) && Math.Abs(x - line[i].At.X) < InTheWay * Between(me, line[i]).Across) return false;
        return true;
    }

    /// <summary>Tells whether somebody stands in another's way. Leaders mind only each other.</summary>
    static bool IsInTheWay(Footing front, Footing behind) => front.Stands && (front.Leads || !behind.Leads);

    bool IsGoal(float x)
    {
        foreach (float goal in Goals)
            if (Math.Abs(x - goal) <= Reach) return true;
        return false;
    }

    // ---------------------------------------------------------------- and the step

    static void Go(Footing one)
    {
        float swayed = 1;
        if (one.Way == 0 || one.Room > 0) one.Waited = 0;
        else
        {
            if (Math.Abs(one.Side) < Stuck) one.Waited += GameTime.Delta;
            swayed = one.Waited > Patience ? MostSwayed : Math.Clamp(Considerate * Math.Abs(one.Push), MostSwayed, 1);
        }
        float wish = Math.Abs(one.Push) < (one.Strikes ? NotWorthItToStrikers : NotWorthIt) ? 0
            : Math.Clamp(Eagerness * one.Push, -swayed, swayed);
        wish = Math.Clamp(wish + one.Way, -1, 1);
        float beside = Math.Abs(one.At.X) - one.Edge, inward = -Math.Sign(one.At.X);
        if (beside > 0) wish = Math.Clamp(inward * Math.Max(0, inward * wish) + inward * Eagerness * beside, -1, 1);
        wish *= SideStep * (one.Strikes ? OfStrikers : 1);
        float most = Nimble * GameTime.Delta;
        one.Side += Math.Clamp(wish - one.Side, -most, most);
        if (beside > 0 && inward * one.Side < 0) one.Side = 0;
        one.Who.Tread();
    }
}
