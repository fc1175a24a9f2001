using System.Data.Common;

namespace Grimhold.Server;

/// <summary>
/// The database in which the server keeps everything. Both kinds run the same SQL; they differ in how writers take turns.
/// </summary>
public abstract class Database(DbDataSource source) : IDisposable
{
    protected DbDataSource Source => source;

    /// <summary>The SQL type of a key that counts itself up.</summary>
    internal abstract string Counter { get; }

    /// <summary>The statement that keeps other instances waiting until the tables are made, if a transaction alone does not.</summary>
    internal virtual string? SchemaLock => null;

    internal virtual async Task<T> Read<T>(Func<Sql, Task<T>> work)
    {
        await using var connection = await source.OpenConnectionAsync();
        return await work(new(_ => connection, null));
    }

    /// <summary>Does all of the work or, if it throws, none.</summary>
    internal abstract Task<T> Write<T>(Func<Sql, Task<T>> work);

    /// <summary>Does work whose only write is its last statement, and so whole or absent by itself.</summary>
    internal virtual Task<T> WriteOnce<T>(Func<Sql, Task<T>> work) => Write(work);

    /// <summary>Makes the tables if need be; a database that can't be used is closed again.</summary>
    private protected async Task<Database> Prepare()
    {
        try { await Write(sql => Schema.Make(sql, this)); }
        catch
        {
            Dispose();
            throw;
        }
        return this;
    }

    /// <summary>
    /// Closes a file that may not be the one at its path any more. SQLite would delete the log that lies there, which is then another's.
    /// </summary>
    public virtual void Leave() => Dispose();

    public virtual void Dispose()
    {
        source.Dispose();
        GC.SuppressFinalize(this);
    }
}
