namespace Grimhold;

/// <summary>Owner of the endless mode's one row.</summary>
public sealed class EndlessManager : Store<EndlessManager>
{
    public EndlessDBModel endlessDBModel = new() { endlessID = 1 };

    static SaveConnection Save => PlayerManager.GetInstance().ds._connection;

    protected override void Load()
    {
        if (Save.Table<EndlessDBModel>().LastOrDefault() is { } stored) endlessDBModel = stored;
        else SaveEndlessData(endlessDBModel);
    }

    public void SaveEndlessData(EndlessDBModel row) => Save.Save(row);
}
