namespace Grimhold;

/// <summary>Compares what the game holds in memory with its save. Between two frames they are the same.</summary>
static class SaveAudit
{
    /// <summary>The first thing that a restart would lose or bring back, in the player's row, heroes, allies, items and recipes.</summary>
    public static string? Difference() => !SplashController.HasLoaded || Scenes.Current == GameDataManager.SplashScene ? null
        : Of([Player], _ => 0)
        ?? Of(Profile.listMainHeroesDB.Values, hero => hero.charID, nameof(MainHeroesDBModel.heroDPS))
        ?? Of(Profile.listAllyHeroesDB.Values, ally => ally.indexHero)
        ?? Of(Profile.listAllItemsDB.Values, item => item.counterID, nameof(ItemsDBModel.equip))
        ?? Of(Profile.listCraftModel, recipe => recipe.id)
        ?? OfLevels();

    /// <param name="derived">A column that is worked out anew when it is read.</param>
    static string? Of<T>(ICollection<T> held, Func<T, int> keyOf, string derived = "") where T : class, new()
    {
        var saved = Db.Table<T>().ToDictionary(keyOf);
        if (saved.Count != held.Count) return $"{typeof(T).Name} has {saved.Count} rows, not {held.Count}";
        var columns = typeof(T).GetProperties().Where(column => column.CanWrite && column.Name != derived).ToList();
        foreach (var row in held)
        {
            if (!saved.TryGetValue(keyOf(row), out var stored)) return $"{typeof(T).Name} lacks {keyOf(row)}";
            if (columns.Find(column => !Equals(column.GetValue(row), column.GetValue(stored))) is { } wrong)
                return $"{typeof(T).Name} {keyOf(row)} has {wrong.Name} {wrong.GetValue(stored)}, not {wrong.GetValue(row)}";
        }
        return null;
    }

    /// <summary>Screens and battles read records that are made from the rows.</summary>
    static string? OfLevels() => Profile.listMainCharacter.listCharacters.Find(hero => Profile.listMainHeroesDB.GetValueOrDefault(hero.charID) is not { } row
        || (row.level, row.evolutionLevel) != (hero.level, hero.evolutionLevel)) is { } wrong ? $"hero {wrong.charID} is not at level {wrong.level} with {wrong.evolutionLevel} stars" : null;
}
