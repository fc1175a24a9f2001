namespace Grimhold;

/// <summary>The pack that is offered to the player at the moment.</summary>
public sealed class BonusPackManager : Store<BonusPackManager>
{
    public BonusPackDBModel bonusPack = new() { id = 2 };

    protected override void Load() =>
        bonusPack = Db.Table<BonusPackDBModel>().Find(row => row.id != 1) ?? bonusPack;
}
