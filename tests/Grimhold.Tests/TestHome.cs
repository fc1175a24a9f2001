using System.Runtime.CompilerServices;


namespace Grimhold.Tests;

static class TestHome
{
    /// No test may touch the saves and preferences of whoever runs it.
    [ModuleInitializer]
    internal static void KeepOutOfThePlayersFolder() => Fresh();

    /// An empty data folder, as on the first start.
    public static string Fresh() => DataFolder.Root = Directory.CreateTempSubdirectory("grimhold-test-").FullName;
}
