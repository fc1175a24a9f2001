/*
 * Settings parses the arguments, then Run picks the work by those that are no options: none
 * serves, a known command does one job on the database and ends. Exceptions of the kinds caught
 * here become a bare message on the error stream and exit code 1; others end the program with
 * their stack.
 */
using System.Data.Common;
using System.Net.Sockets;
using Grimhold.Server;

const string waits = "It waits until that game asks.";

try
{
    // Only a lone --help gets here; beside other arguments, Settings throws for it as an unknown
    // option.
    if (args is ["--help" or "-h"]) Console.WriteLine(Settings.Usage);
    else await Run(new(args));
    return 0;
}
catch (Exception e) when (e is FormatException or DbException or IOException or SocketException or NotSupportedException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

// The count of words must fit, too: "delete 7 8" throws the usage before a database is opened.
static Task Run(Settings settings) => settings.Words switch
{
    [] => Listeners.Serve(settings),
    ["gift", var id, .. var amounts] => Operate(settings, database => Gifts.Leave(database, id, amounts), waits),
    ["purchase", var id, var product] => Operate(settings, database => Gifts.LeavePurchase(database, id, product), waits),
    ["accounts", .. var page] => Operate(settings, async database => Console.WriteLine(await Accounts.List(database, "", page))),
    ["find", var name, .. var page] => Operate(settings, async database => Console.WriteLine(await Accounts.List(database, name, page))),
    ["delete", var number] => Operate(settings, database => Accounts.Delete(database, number), "It is deleted."),
    ["bar", var number] => Operate(settings, database => Accounts.Bar(database, number), "Nobody gets into it any more."),
    ["admit", var number] => Operate(settings, database => Accounts.Admit(database, number), "Its player may come in again."),
    _ => throw new FormatException(Settings.Usage),
};

static async Task Operate(Settings settings, Func<Database, Task> work, string? done = null)
{
    using var database = await settings.OpenDatabase(mustExist: true);
    await work(database);
    // Reached only if the work threw nothing.
    if (done is not null) Console.WriteLine(done);
}
