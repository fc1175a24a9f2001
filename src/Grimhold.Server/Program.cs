using System.Data.Common;
using System.Net.Sockets;
using Grimhold.Server;

try
{
    if (args is ["--help" or "-h"]) Console.WriteLine(Settings.Usage);
    else await Run(new(args));
    return 0;
}
catch (Exception e) when (e is FormatException or DbException or IOException or SocketException or NotSupportedException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

static Task Run(Settings settings) => settings.Words switch
{
    [] => Listeners.Serve(settings),
    ["gift", var id, .. var amounts] => Leave(settings, database => Gifts.Leave(database, id, amounts)),
    ["purchase", var id, var product] => Leave(settings, database => Gifts.LeavePurchase(database, id, product)),
    _ => throw new FormatException(Settings.Usage),
};

static async Task Leave(Settings settings, Func<Database, Task> leave)
{
    using var database = await settings.OpenDatabase(mustExist: true);
    await leave(database);
    Console.WriteLine("It waits until that game asks.");
}
