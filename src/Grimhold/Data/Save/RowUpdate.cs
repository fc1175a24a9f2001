using System.Reflection;
using SQLite;
using SQLitePCL;

namespace Grimhold;

/// <summary>
/// Updates rows of one class with a statement that stays prepared. The library would make text and boxes for each call,
/// and battles save often.
/// </summary>
sealed class RowUpdate<T> : IDisposable where T : class
{
    readonly sqlite3 db;
    readonly sqlite3_stmt statement;
    readonly Action<T>[] binds;

    public RowUpdate(SQLiteConnection connection)
    {
        db = connection.Handle;
        var table = connection.GetMapping<T>();
        var columns = table.Columns.Where(c => !c.IsPK).ToList();
        var sets = string.Join(", ", columns.Select(c => $"\"{c.Name}\" = ?"));
        statement = SQLite3.Prepare2(db, $"update \"{table.TableName}\" set {sets} where \"{table.PK.Name}\" = ?");
        binds = [.. columns.Append(table.PK).Select((c, i) => Bind(c.PropertyInfo.GetMethod!, i + 1))];
    }

    Action<T> Bind(MethodInfo getter, int at) => Type.GetTypeCode(getter.ReturnType) switch
    {
        TypeCode.Int32 => Bind<int>(getter, value => raw.sqlite3_bind_int(statement, at, value)),
        TypeCode.Int64 => Bind<long>(getter, value => raw.sqlite3_bind_int64(statement, at, value)),
        TypeCode.Single => Bind<float>(getter, value => raw.sqlite3_bind_double(statement, at, value)),
        TypeCode.Double => Bind<double>(getter, value => raw.sqlite3_bind_double(statement, at, value)),
        TypeCode.String => Bind<string?>(getter, value => raw.sqlite3_bind_text(statement, at, value)),
        _ => throw new NotSupportedException($"{getter.DeclaringType}.{getter.Name}: no column holds a {getter.ReturnType}")
    };

    static Action<T> Bind<V>(MethodInfo getter, Action<V> bind)
    {
        var get = getter.CreateDelegate<Func<T, V>>();
        return row => bind(get(row));
    }

    /// <summary>Writes an object into its row. False if no row has the object's key.</summary>
    public bool Run(T row)
    {
        foreach (var bind in binds) bind(row);
        statement.Run(db);
        return raw.sqlite3_changes(db) > 0;
    }

    public void Dispose() => raw.sqlite3_finalize(statement);
}
