/*
 * Runs the release tool from the command line: it reads the kind of release and the systems,
 * checks the texts unless it is a server or a trial, then makes one Release after another. The
 * exit code is 0 if all succeeded, else 1.
 */
using System.Globalization;
using Grimhold.Tools;

CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
// Only the first word is looked at, so "trial server win-x64" shows the help: "server" is then
// taken for a system.
bool isServer = args is ["server", ..], isTrial = args is ["trial", ..];
var systems = isServer || isTrial ? args[1..] : args;
if (systems.Length == 0 || systems.Except(Release.Systems).Any())
{
    Console.WriteLine($"""
        dotnet run --project tools/release -- SYSTEM...           the game for players, in artifacts/release: a folder, and an archive of it
        dotnet run --project tools/release -- trial SYSTEM...     the same to try out: some texts may still be in English
        dotnet run --project tools/release -- server SYSTEM...    the game server
          Systems: {string.Join(' ', Release.Systems)}
        """);
    return 1;
}
try
{
    if (!isServer && !isTrial) Inspection.Texts();
    // The first failure ends the loop; releases made before it stay on disk.
    foreach (var system in systems) new Release(isServer, system).Make();
    return 0;
}
catch (Exception e) when (e is InvalidDataException or IOException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
