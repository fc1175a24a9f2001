using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Grimhold.Server;

/// <summary>
/// The connection that all writers wait for. It keeps its statements compiled: Dapper makes a new command for each call, and
/// compiling that takes SQLite longer than running it.
/// </summary>
sealed class SqliteWriter(string address) : SqliteConnection(address)
{
    readonly Dictionary<string, KeptCommand> kept = [];
    string next = "";

    /// <summary>Gives the connection for a statement. Dapper asks for a command before it says what for.</summary>
    public DbConnection For(string statement)
    {
        next = statement;
        return this;
    }

    protected override DbCommand CreateDbCommand()
    {
        if (!kept.TryGetValue(next, out var command)) kept[next] = command = new() { Connection = this };
        command.Parameters.Clear();
        command.Transaction = null; // Dapper sets one only if there is one
        return command;
    }

    public override void Close()
    {
        foreach (var command in kept.Values) command.Drop();
        kept.Clear();
        base.Close();
    }

    sealed class KeptCommand : SqliteCommand
    {
        public void Drop() => base.Dispose(true);

        protected override void Dispose(bool disposing) { }
    }
}
