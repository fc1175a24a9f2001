using System.Runtime.CompilerServices;

namespace Grimhold.Tests;

static class TestHome
{
    /// <summary>The folder in memory, where the system has one: every new save waits for the disk several times.</summary>
    const string Memory = "/dev/shm";
    const int Kept = 20;

    /// <summary>The name of this run's folder, short enough for the alerts that show it.</summary>
    static readonly string own = $"grimhold-tests-{Guid.NewGuid().GetHashCode():x8}";

    static readonly string all = Path.Combine(HasRoom(Memory) ? Memory : Path.GetTempPath(), own);
    static int count;

    /// <summary>Sets another data folder before the first test, for none may touch the saves and preferences of whoever runs it.</summary>
    [ModuleInitializer]
    internal static void KeepOutOfThePlayersFolder()
    {
        Fresh();
        Log.WarnsOnConsole = false;
        LoggedErrors.Listen();
        Components.LookIn(typeof(GameDataManager).Assembly);
        Layer.Prepare();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(all, recursive: true);
    }

    /// <summary>
    /// Makes an empty data folder, as on the first start. Only the latest are kept: all of a run would be hundreds of megabytes.
    /// </summary>
    public static string Fresh()
    {
        if (++count > Kept) Directory.Delete(Path.Combine(all, $"{count - Kept}"), recursive: true);
        return DataFolder.Root = Directory.CreateDirectory(Path.Combine(all, $"{count}")).FullName;
    }

    static bool HasRoom(string folder) => Directory.Exists(folder) && new DriveInfo(folder).AvailableFreeSpace > 2L << 30;
}
