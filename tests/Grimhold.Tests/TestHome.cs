using System.Runtime.CompilerServices;

namespace Grimhold.Tests;

static class TestHome
{
    static readonly string all = Directory.CreateTempSubdirectory("grimhold-tests-").FullName;
    static int count;

    /// <summary>No test may touch the saves and preferences of whoever runs it.</summary>
    [ModuleInitializer]
    internal static void KeepOutOfThePlayersFolder()
    {
        Fresh();
        Log.WarnsOnConsole = false;
        Components.LookIn(typeof(GameDataManager).Assembly);
        Layer.Prepare();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(all, recursive: true);
    }

    /// <summary>An empty data folder, as on the first start.</summary>
    public static string Fresh() => DataFolder.Root = Directory.CreateDirectory(Path.Combine(all, $"{++count}")).FullName;
}
