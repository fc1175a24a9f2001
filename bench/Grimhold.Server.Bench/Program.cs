/*
 * Chooses by the arguments between serving the echo, which SpeedTable starts as a child, and
 * measuring. The exit code is 0 only if all goals are met.
 */
using Grimhold.Server.Bench;

switch (args)
{
    case ["echo"]: Echo.Serve(); return 0;
    case []: return await SpeedTable.Run(SpeedTable.Many, seconds: 6) ? 0 : 1;
    // Players must exceed Few, because Storage names its file and schema by their number and two
    // equal ones would collide.
    case [var first, var second] when int.TryParse(first, out int players) && players is > SpeedTable.Few and <= SpeedTable.Many
        && int.TryParse(second, out int seconds) && seconds is > 0 and <= 30:
        return await SpeedTable.Run(players, seconds) ? 0 : 1;
    default:
        Console.Error.WriteLine("bench/server [PLAYERS SECONDS]   above 1000 and up to 1000000 players, up to 30 seconds a measure");
        return 1;
}
