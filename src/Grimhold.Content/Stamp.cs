using System.IO.Enumeration;

namespace Grimhold.Content;

/// <summary>
/// Tells within milliseconds whether anything has changed since the index was made: names, lengths and times of all files,
/// this program, and whether the rendered results are still there.
/// </summary>
sealed class Stamp(string content, string index)
{
    readonly string file = index + ".stamp", now = Now(content);

    public bool Holds(Store store) => File.Exists(index) && File.Exists(file) && File.ReadAllLines(file) is [var then, .. var keys]
        && then == now && keys.All(store.Has);

    public void Set(IEnumerable<string> keys) => File.WriteAllLines(file, [now, .. keys]);

    static string Now(string content)
    {
        ulong sum = 0;
        foreach (ulong one in new FileSystemEnumerable<ulong>(content, static (ref FileSystemEntry e) =>
        {
            ulong hash = (ulong)e.Length * 31 + (ulong)e.LastWriteTimeUtc.Ticks;
            foreach (char c in e.Directory) hash = (hash ^ c) * 1099511628211;
            foreach (char c in e.FileName) hash = (hash ^ c) * 1099511628211;
            return hash;
        }, new() { RecurseSubdirectories = true })
        { ShouldIncludePredicate = static (ref FileSystemEntry e) => !e.IsDirectory }) sum += one;
        return $"{sum:x} {typeof(Stamp).Assembly.ManifestModule.ModuleVersionId}";
    }
}
