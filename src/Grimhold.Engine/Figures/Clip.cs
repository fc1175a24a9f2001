using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Grimhold.Engine;

/// <summary>
/// A movement of a figure, sampled 60 times a second when it is first needed. Each sample holds eight numbers for each
/// part that the clip moves, side by side, so that a pose is read by one pass over neighbouring memory.
/// </summary>
public sealed class Clip
{
    public const int Rate = 60;

    internal Clip(string name, float length, bool loop, IReadOnlyList<ClipLine> lines, IEnumerable<ClipMark> marks)
    {
        Name = name;
        Length = length;
        IsLoop = loop;
        this.lines = lines;
        Parts = [.. lines.Select(l => l.Part).Distinct()];
        Marks = [.. marks.OrderBy(m => m.At)];
    }

    readonly IReadOnlyList<ClipLine> lines;

    public string Name { get; }
    /// <summary>The seconds that the clip takes at speed 1.</summary>
    public float Length { get; }
    /// <summary>Whether the clip is written to go round: its curves run on from the end to the beginning.</summary>
    public bool IsLoop { get; }
    /// <summary>The names of the parts that the clip moves; "all", "hip" and "ammo" are none of the figure's own.</summary>
    internal string[] Parts { get; }
    internal readonly ClipMark[] Marks;

    Vector256<float>[]? table;
    int[]? sayings; // of each sample; none if all are 0
    static int lastSaying;
    int samples;

    // What is said of show and layer is stored shifted, so that 0 means "not said".
    internal const float Said = 100;
    internal static readonly Vector256<float> Blended = Vector256.Create(1f, 1, 1, 1, 1, 0, 0, 0);

    /// <summary>
    /// Reads the changes at a time in seconds, and writes them to the places that "where" gives each of Parts (below 0: the figure
    /// lacks it). Answers a number for what is said of show and layer: it stays the same until that changes, and 0 is nothing.
    /// </summary>
    internal int Read(float time, ReadOnlySpan<int> where, Span<Vector256<float>> pose)
    {
        table ??= Sample();
        float s = Math.Clamp(time / Length, 0, 1) * samples;
        int row = (int)s, n = where.Length;
        if (n == 0) return 0;
        var share = Blended * (s - row);
        ref var from = ref table[row * n];
        for (int i = 0; i < n; i++)
        {
            if (where[i] < 0) continue;
            var a = Unsafe.Add(ref from, i);
            var b = Unsafe.Add(ref from, i + n);
            pose[where[i]] = a + (b - a) * share;
        }
        return sayings is null ? 0 : sayings[row];
    }

    static readonly Vector256<float> blendedLanes = Vector256.GreaterThan(Blended, Vector256<float>.Zero);

    /// <summary>Lays one pose over another: changes add up, but what is said of show and layer holds.</summary>
    internal static void Add(Span<Vector256<float>> under, ReadOnlySpan<Vector256<float>> over)
    {
        for (int i = 0; i < under.Length; i++)
        {
            var said = ~(Vector256.Equals(over[i], Vector256<float>.Zero) | blendedLanes);
            under[i] = Vector256.ConditionalSelect(said, over[i], under[i] + over[i] * Blended);
        }
    }

    internal void Prepare() => table ??= Sample();

    Vector256<float>[] Sample()
    {
        samples = Math.Max(1, (int)MathF.Round(Length * Rate));
        var made = new Vector256<float>[(samples + 2) * Parts.Length]; // one more, so that the last can be read like the others
        var numbers = MemoryMarshal.Cast<Vector256<float>, float>(made.AsSpan());
        foreach (var (part, change, curve) in lines)
        {
            int column = Array.IndexOf(Parts, part) * 8 + (int)change;
            for (int k = 0; k <= samples + 1; k++)
            {
                float end = IsLoop ? 0 : 100;
                float v = curve.Value(k < samples ? 100f * k / samples : end, IsLoop);
                numbers[k * Parts.Length * 8 + column] = change switch
                {
                    ClipChange.Turn => v * (MathF.PI / 180),
                    ClipChange.Size or ClipChange.Tall => v / 100,
                    ClipChange.Show or ClipChange.Layer => v + Said,
                    _ => v,
                };
            }
        }
        if (lines.Any(l => l.Change >= ClipChange.Show)) sayings = Sayings(made);
        return made;
    }

    int[] Sayings(Vector256<float>[] table)
    {
        var made = new int[samples + 1];
        for (int k = 0; k <= samples; k++)
        {
            bool isNew = k == 0;
            for (int i = k * Parts.Length; i < (k + 1) * Parts.Length && !isNew; i++)
                isNew = Vector256.ConditionalSelect(blendedLanes, default, table[i])
                    != Vector256.ConditionalSelect(blendedLanes, default, table[i - Parts.Length]);
            made[k] = isNew ? Interlocked.Increment(ref lastSaying) : made[k - 1];
        }
        return made;
    }

    public override string ToString() => Name;
}

/// <summary>How one change of one part runs through a clip.</summary>
readonly record struct ClipLine(string Part, ClipChange Change, Curve Curve);

/// <summary>An event on a clip; the time in seconds.</summary>
readonly record struct ClipMark(float At, string Name);
