using System.Collections.Concurrent;
using System.Reflection;
using Xunit.v3;

[assembly: Grimhold.Tests.LoggedErrors]

namespace Grimhold.Tests;

/// <summary>
/// Fails a test for every error in the log that it does not expect. The game catches errors and plays on, so a test would not notice them.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class LoggedErrors : BeforeAfterTestAttribute
{
    static readonly ConcurrentQueue<string> logged = [], expected = [];

    public static void Listen() => Log.Failed += logged.Enqueue;

    public static void Expect(string part) => expected.Enqueue(part);

    /// <summary>Lets errors pass that have come and are somebody else's business, if there are any.</summary>
    public static void Forget(string part) => Keep(error => !error.Contains(part));

    /// <summary>Fails with what ended a script. If that was an error in the log, it is told once.</summary>
    public static void Fail(string fault)
    {
        Keep(error => !fault.Contains(error));
        Assert.Fail(fault);
    }

    static void Keep(Func<string, bool> isKept)
    {
        var kept = logged.Where(isKept).ToList();
        logged.Clear();
        kept.ForEach(logged.Enqueue);
    }

    public static bool IsExpected(string error) => expected.Any(error.Contains);

    public override void After(MethodInfo methodUnderTest, IXunitTest test) => Check();

    /// <summary>Fails for errors that nobody expected and for expected ones that did not come, and begins anew.</summary>
    public static void Check()
    {
        string[] faults =
        [
            .. logged.Where(error => !IsExpected(error)).Distinct().Select(error => $"{error} (if that is meant, say ExpectError)"),
            .. expected.Where(part => !logged.Any(error => error.Contains(part))).Select(part => $"no error with \"{part}\" was logged"),
        ];
        logged.Clear();
        expected.Clear();
        if (faults.Length > 0) Assert.Fail(string.Join('\n', faults));
    }
}
