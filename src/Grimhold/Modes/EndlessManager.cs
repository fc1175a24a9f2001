/*
 * Reads the endless row when the instance is first asked for, and drops the instance on
 * World.Reset, so that the next GetInstance reads it again.
 */
namespace Grimhold;

/// Owner of the endless mode's one row.
public sealed class EndlessManager
{
    static EndlessManager? instance;
    readonly DataService ds = PlayerManager.GetInstance().ds;

    public EndlessDBModel endlessDBModel;

    EndlessManager()
    {
        // An empty table gives a new row, saved at once.
        endlessDBModel = ds._connection.Table<EndlessDBModel>().LastOrDefault() ?? new() { endlessID = 1 };
        SaveEndlessData(endlessDBModel);
    }

    static EndlessManager() => World.Reset += () => instance = null;

    public static EndlessManager GetInstance() => instance ??= new();

    public void SaveEndlessData(EndlessDBModel row) => ds._connection.Save(row);
}
