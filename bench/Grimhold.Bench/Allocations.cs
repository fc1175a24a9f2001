/*
 * Begin turns on the runtime's garbage collection events, OnEventWritten counts the allocation
 * ticks by type name, and Print lists the thirty most frequent. A tick comes once per roughly 100
 * KB allocated, so the counts are samples, not numbers of objects. Events may arrive on other
 * threads, hence the lock on both sides.
 */
using System.Diagnostics.Tracing;

namespace Grimhold.Bench;

/// <summary>Counts what the runtime samples of new objects, by type.</summary>
sealed class Allocations : EventListener
{
    readonly Dictionary<string, int> seen = [];

    public void Begin()
    {
        // Allocation ticks are only sent at the verbose level, under the keyword for garbage
        // collection.
        foreach (var source in EventSource.GetSources())
            if (source.Name == "Microsoft-Windows-DotNETRuntime") EnableEvents(source, EventLevel.Verbose, (EventKeywords)1);
    }

    protected override void OnEventWritten(EventWrittenEventArgs e)
    {
        // Compares the start only, as the runtime adds a version suffix to the event's name. A
        // missing name is skipped too.
        if (e.EventName?.StartsWith("GCAllocationTick") != true) return;
        lock (seen)
        {
            var type = (string)e.Payload![5]!;
            seen[type] = seen.GetValueOrDefault(type) + 1;
        }
    }

    public void Print()
    {
        lock (seen)
            foreach (var (type, count) in seen.OrderByDescending(s => s.Value).Take(30)) Console.WriteLine($"{count,6} {type}");
    }
}
