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

    /// <summary>A copy of the player's hero at his level on the road. The hero himself keeps that of the campaign.</summary>
    public static CharacterModel OnTheRoad(CharacterModel hero)
    {
        var copy = new CharacterModel();
        copy.CopyDataFromOtherChar(hero);
        copy.level = Math.Max(1, Profile.listMainHeroesDB.GetValueOrDefault(hero.charID)?.enlessLevel ?? 1);
        return copy;
    }
}
