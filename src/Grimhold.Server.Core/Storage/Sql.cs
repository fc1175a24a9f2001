using System.Data.Common;
using Dapper;

namespace Grimhold.Server;

/// <summary>
/// The connection of one request. Values reach a statement only as parameters; a limit is a constant written into it, or PostgreSQL
/// would plan the statement anew each time.
/// </summary>
sealed class Sql(Func<string, DbConnection> connectionFor, DbTransaction? transaction)
{
    /// <summary>Runs a statement and gives the number of rows changed.</summary>
    public Task<int> Run(string statement, object? values = null) => connectionFor(statement).ExecuteAsync(statement, values, transaction);

    /// <summary>Reads the first row; the default if there is none.</summary>
    public Task<T?> One<T>(string statement, object? values = null) =>
        connectionFor(statement).QueryFirstOrDefaultAsync<T>(statement, values, transaction);

    public async Task<List<T>> All<T>(string statement, object? values = null) =>
        (await connectionFor(statement).QueryAsync<T>(statement, values, transaction)).AsList();
}
