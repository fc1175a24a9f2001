using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics.X86;

namespace Grimhold.Engine;

/// <summary>
/// Fetches objects from memory while a loop is still at work on those before them. A full battle is larger than the processor's
/// cache, and the loop would wait for every single one.
/// </summary>
static class Ahead
{
    /// <summary>How many objects early a loop fetches the next one.</summary>
    public const int Steps = 4;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static unsafe void Fetch(object what)
    {
        if (Sse.IsSupported) Sse.Prefetch0(*(void**)Unsafe.AsPointer(ref what));
    }
}
