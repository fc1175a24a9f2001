namespace Grimhold;

/// <summary>Owner of the endless mode's one row.</summary>
public sealed class EndlessManager : Store<EndlessManager>
{
    public EndlessDBModel endlessDBModel = new() { endlessID = 1 };

    protected override void Load()
    {
        if (Db.Table<EndlessDBModel>().LastOrDefault() is { } stored) endlessDBModel = stored;
        else SaveEndlessData(endlessDBModel);
    }

    public void SaveEndlessData(EndlessDBModel row) => Db.Save(row);
}
