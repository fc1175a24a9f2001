using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>Tells Linux what it must know about blocks of memory as large as pictures; other systems do so by themselves.</summary>
static unsafe class LargeBlocks
{
    const int Least = 1 << 19, Page = 4096; // bytes

    /// <summary>
    /// Makes the system take back the room of large blocks as soon as they are freed. By itself it keeps that once it has seen a few
    /// come and go, and scatters others over it, which costs hundreds of megabytes. Small blocks share a few heaps, instead of eight
    /// for each core that keep what their busiest moment took. To be said before the first.
    /// </summary>
    public static void GiveBack()
    {
        const int mmapThreshold = -3, mostHeaps = -8, kept = 1 << 17;
        if (!OperatingSystem.IsLinux()) return;
        SetAllocation(mmapThreshold, kept);
        SetAllocation(mostHeaps, 2);
    }

    /// <summary>
    /// Makes fresh memory come in pieces of megabytes instead of thousands of small ones, each of which interrupts the program.
    /// </summary>
    public static void Hasten(void* block, nuint bytes)
    {
        const int hugePages = 14;
        if (bytes < Least || !OperatingSystem.IsLinux()) return;
        nint first = ((nint)block + Page - 1) & -Page;
        Advise(first, (nuint)((nint)block + (nint)bytes - first), hugePages);
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int SetAllocation(int what, int value);

    [DllImport("libc", EntryPoint = "madvise")]
    static extern int Advise(nint start, nuint bytes, int advice);
}
