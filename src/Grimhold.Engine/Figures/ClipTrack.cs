using System.Runtime.Intrinsics;

namespace Grimhold.Engine;

/// <summary>Plays clips one after the other. A figure has two such tracks; the second is added to the first.</summary>
sealed class ClipTrack(Figure figure, int number)
{
    /// <summary>The seconds in which a new clip takes over from the pose shown, until it is all itself.</summary>
    const float Blend = 0.1f;

    readonly record struct Order(string Name, Clip Clip, bool Loop, float Speed);

    readonly Queue<Order> queue = new();
    Order now;
    Vector256<float>[] from = [], spare = []; // from: the pose in which the clip began
    int[] where = [];
    Skeleton? skeleton, fromOf;
    float time, age = Blend; // age: how long the clip has run in all, to blend it in
    int mark, starts; // the next event; whether somebody has started something else
    bool isOver;

    /// <summary>Whether nothing has been seen of the figure yet: the next clip has no pose to begin in.</summary>
    public bool IsUnseen = true;

    /// <summary>The running clip, under the name by which it was asked for.</summary>
    public string? Playing => now.Clip is null ? null : now.Name;

    /// <summary>Whether the track has no part in the pose.</summary>
    public bool IsEmpty => now.Clip is null && age >= Blend;

    public float Speed
    {
        get => now.Speed;
        set => now = now with { Speed = MathF.Max(0, value) };
    }

    public void Play(string name, Clip clip, bool loop, float speed, float from)
    {
        queue.Clear();
        Start(new(name, clip, loop, speed));
        if (from > 0) GoTo(from);
    }

    /// <summary>Goes to a moment of the clip. Events up to there count as passed.</summary>
    void GoTo(float moment)
    {
        time = moment;
        while (mark < now.Clip.Marks.Length && now.Clip.Marks[mark].At <= time) mark++;
    }

    public void Queue(string name, Clip clip, bool loop, float speed) => queue.Enqueue(new(name, clip, loop, speed));

    /// <summary>Ends the running clip. What ran on top of another clip fades out.</summary>
    public void Stop()
    {
        queue.Clear();
        if (now.Clip is not null) Start(default);
    }

    /// <summary>
    /// Tells that the figure's clips have changed: the track goes on with the new one of the same name, at the same moment. A
    /// name that is no more falls back.
    /// </summary>
    public void Refresh(Func<string, Clip?> find, string? fallback)
    {
        for (int n = queue.Count; n > 0; n--)
        {
            var next = queue.Dequeue();
            if (find(next.Name) is { } found) queue.Enqueue(next with { Clip = found });
        }
        if (now.Clip is not { } old) return;
        if (find(now.Name) is { } same)
        {
            if (ReferenceEquals(same, old)) return;
            var (part, over) = (time / old.Length, isOver);
            Start(now with { Clip = same });
            isOver = over;
            GoTo(part * same.Length);
        }
        else Start(fallback is not null && find(fallback) is { } first ? new(fallback, first, true, 1) : default);
    }

    void Start(Order order)
    {
        bool blend = !IsUnseen && (now.Clip is not null || number > 0);
        if (blend)
        {
            int count = figure.Skeleton.Count;
            if (spare.Length != count) spare = new Vector256<float>[count];
            Read(spare);
            (from, spare) = (spare, from);
            fromOf = figure.Skeleton;
        }
        now = order;
        time = 0;
        mark = 0;
        isOver = false;
        skeleton = null;
        age = blend ? 0 : Blend;
        starts++;
    }

    /// <summary>Reads the changes of this track alone. Answers a number for what is shown, as the clip does.</summary>
    public int Read(Span<Vector256<float>> pose)
    {
        pose.Clear();
        if (!ReferenceEquals(skeleton, figure.Skeleton))
        {
            skeleton = figure.Skeleton;
            if (now.Clip is not null) where = skeleton.Where(now.Clip);
            if (!ReferenceEquals(fromOf, skeleton)) age = Blend;
        }
        int saying = now.Clip?.Read(time, where, pose) ?? 0;
        if (age >= Blend) return saying;
        var rest = Clip.Blended * (1 - age / Blend);
        for (int i = 0; i < pose.Length; i++) pose[i] += (from[i] - pose[i]) * rest;
        return saying;
    }

    /// <summary>
    /// Moves on by some seconds and raises each event that is passed, once and in order. If a handler starts something else,
    /// that begins with the next frame.
    /// </summary>
    public void Advance(float seconds)
    {
        if (now.Clip is null || isOver)
        {
            if (queue.Count == 0)
            {
                age += seconds;
                return;
            }
            Start(queue.Dequeue());
        }
        while (now.Speed > 0)
        {
            int start = starts;
            float to = time + seconds * now.Speed, end = now.Clip!.Length;
            age += MathF.Min(to, end) - time;
            var marks = now.Clip.Marks;
            while (mark < marks.Length && marks[mark].At <= to)
            {
                figure.Raise(new(number, now.Name, marks[mark++].Name));
                if (starts != start || !figure.isEnabled) return;
            }
            if (to < end)
            {
                time = to;
                return;
            }
            seconds = (to - end) / now.Speed;
            time = end;
            if (now.Loop)
            {
                if (queue.Count > 0) Start(queue.Dequeue());
                else
                {
                    time = 0;
                    mark = 0;
                }
                continue;
            }
            isOver = true;
            figure.RaiseEnd(number, now.Name);
            if (starts != start) return;
            if (queue.Count > 0) Start(queue.Dequeue());
            else
            {
                if (number > 0) Start(default);
                return;
            }
        }
    }
}
