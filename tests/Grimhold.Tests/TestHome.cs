using System.Runtime.CompilerServices;

// One world at a time: the engine is static.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Grimhold.Tests;

static class TestHome
{
    /// No test may touch the saves and preferences of whoever runs it.
    [ModuleInitializer]
    internal static void KeepOutOfThePlayersFolder() => Fresh();

    /// An empty data folder, as on the first start.
    public static string Fresh() => DataFolder.Root = Directory.CreateTempSubdirectory("grimhold-test-").FullName;
}
