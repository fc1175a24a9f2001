using System.Collections;
using System.Reflection;
using SQLite;

namespace Grimhold;

/// <summary>
/// Compares what the game holds in memory with what it would hold after a restart: all stores read the save once more, beside the
/// running ones. Between two frames both are the same.
/// </summary>
static class SaveAudit
{
    /// <summary>
    /// The names of what differs and may: fields and records that are worked out or chosen anew whenever they are asked for, and
    /// preferences.
    /// </summary>
    static readonly HashSet<string> passing =
    [
        nameof(PlayerSaveModel), nameof(ServiceSettings), nameof(PassedTime), nameof(UserDetailManager), nameof(SoundManager),
        nameof(LeaderBoardControl), nameof(DataService),
        "LevelBonusItemModel.id", "MainHeroesDBModel.heroDPS", "EventDBModel.currentValue", "DailyQuestModel.currentValue",
        "PlayerModel.temdCounterItem", "PlayerManager.listItemEquip", "BossHunterManager.curBossHunter", "BossHunterModel.curLevel",
        "BossHunterModel.skillList", "BlackMarketManager.listItemsRemain", "SaveGameVelmoraManager.listTableDataName",
        "EndlessRounds.isLoadEndlessPrize", "CraftModel.canCraft", "PlayerSaveLoginDBModel.sessionKey", "GameStatsDBModel.dayActive",
        "TaxCity.hasWon",
    ];

    /// <summary>
    /// What there is to compare in a class. Lists of it are compared in the order of its key, for what came last stands at the end until
    /// the save is read again.
    /// </summary>
    sealed record Shape(bool IsPlain, FieldInfo[] Fields, Func<object?, object?>? Key);

    [Lasting("classes stay as they are")]
    static readonly Dictionary<Type, Shape> shapes = [];

    /// <summary>The fields that some save has filled. Others hold what screens hand on.</summary>
    [Lasting("what a store reads is the same for every save")]
    static readonly HashSet<FieldInfo> saved = [];

    /// <summary>The definitions for the stores of the audit, and all records in them: those are everybody's.</summary>
    [Lasting("the content is the same for every save")]
    static List<(Stores.Place, object)> definitions = [];
    [Lasting("it belongs to the definitions")]
    static readonly HashSet<object> content = new(ReferenceEqualityComparer.Instance);

    /// <summary>The stores as they were read last, for as long as nobody writes.</summary>
    [Lasting("it is read anew once the save has changed")]
    static (SaveConnection Of, int Changes, List<(Stores.Place Place, object Store)> Stores)? image;

    /// <summary>
    /// Tells what a restart would lose or bring back: the first of each field of a store. None while there is no player yet.
    /// </summary>
    public static List<string> Differences()
    {
        List<string> found = [];
        if (!SplashController.HasLoaded || Scenes.Current == GameDataManager.SplashScene || Player.Tutorial == (int)TutorialStep.NewPlayer)
            return found;
        var running = Stores.All.FindAll(known => !IsDefinition(known.Place) && !passing.Contains(known.Place.Type.Name));
        var save = Db;
        if (image is not { } known || known.Of != save || known.Changes != save.Changes || known.Stores.Count != running.Count)
        {
            List<(Stores.Place, object)> read = [];
            DataService.Beside(() => Stores.Beside(() => read = Read(running)));
            image = (save, save.Changes, read);
        }
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        foreach (var (now, then) in running.Zip(image.Value.Stores))
            foreach (var field in ShapeOf(now.Place.Type).Fields)
                if (saved.Contains(field) && Difference(field.GetValue(now.Store), field.GetValue(then.Store), seen) is { } difference)
                    found.Add($"{now.Place.Type.Name}.{NameOf(field)}{difference}");
        return found;
    }

    static List<(Stores.Place, object)> Read(List<(Stores.Place Place, object)> running)
    {
        foreach (var (place, store) in definitions) place.Put(store);
        GameDataManager.GetInstance();
        Save.GetPlayerData();
        SaveGameController.PlayerSave.ReadFrom(Save.playerSaveLoginDBModel!);
        ZombieSaveGameManager.instance.InitAllData();
        var read = running.ConvertAll(known => (known.Place, known.Place.Ask()));
        definitions = Stores.All.FindAll(known => IsDefinition(known.Place));
        foreach (var (_, store) in definitions)
            foreach (var field in ShapeOf(store.GetType()).Fields)
                if (field.GetValue(store) is IDictionary files) // it grows with each file that somebody asks for
                    foreach (var record in files.Values) Collect(record);
                else Collect(field.GetValue(store));
        foreach (var (place, store) in read)
            if (Array.FindAll(ShapeOf(place.Type).Fields, field => !saved.Contains(field)) is [_, ..] others
                && Activator.CreateInstance(place.Type) is { } blank)
                saved.UnionWith(others.Where(field =>
                    Difference(field.GetValue(blank), field.GetValue(store), new(ReferenceEqualityComparer.Instance)) is not null));
        return read;
    }

    static void Collect(object? value)
    {
        if (value is null || ShapeOf(value.GetType()) is not { IsPlain: false } shape
            || !value.GetType().IsValueType && !content.Add(value)) return;
        if (value is IEnumerable many)
            foreach (var one in many) Collect(one);
        else
            foreach (var field in shape.Fields) Collect(field.GetValue(value));
    }

    /// <summary>Finds the first difference between what is held and what was read: where it lies, and from what to what.</summary>
    static string? Difference(object? held, object? read, HashSet<object> seen)
    {
        if (ReferenceEquals(held, read) || held is "" or null && read is "" or null) return null;
        if (held is null || read is null || held.GetType() is var type && type != read.GetType())
            return $" from {held ?? "none"} to {read ?? "none"}";
        var shape = ShapeOf(type);
        if (shape.IsPlain)
            // The file has no fractions of a second.
            return held.Equals(read) || held is DateTime time && Math.Abs((time - (DateTime)read).TotalSeconds) < 1 ? null
                : $" from {held} to {read}";
        if (content.Contains(read) || IsUnsettled(held) || !type.IsValueType && !seen.Add(held)) return null;
        if (held is IDictionary map && read is IDictionary other)
        {
            if (map.Count != other.Count) return $" from {map.Count} to {other.Count} of them";
            foreach (DictionaryEntry entry in map)
                if (Difference(entry.Value, other[entry.Key], seen) is { } difference) return $"[{entry.Key}]{difference}";
        }
        else if (held is IEnumerable many)
        {
            var (now, then) = (InOrder(many), InOrder((IEnumerable)read));
            if (now.Count != then.Count) return $" from {now.Count} to {then.Count} of them";
            for (int i = 0; i < now.Count; i++)
                if (Difference(now[i], then[i], seen) is { } difference) return $"[{i}]{difference}";
        }
        else
            foreach (var field in shape.Fields)
                if (Difference(field.GetValue(held), field.GetValue(read), seen) is { } difference) return $".{NameOf(field)}{difference}";
        return null;
    }

    /// <summary>
    /// Tells whether a record changes before it is saved. Statistics of a fight are saved with its end, points of the road with the wave,
    /// which a restart begins again. Until the first stage is won, each start puts the hero back on the wall.
    /// </summary>
    static bool IsUnsettled(object held) => held switch
    {
        GameStatsDBModel or EndlessDBModel => Scenes.Current != GameDataManager.HomeScene,
        CastleDBModel => Player.Tutorial == (int)TutorialStep.FirstHero,
        _ => false
    };

    static List<object?> InOrder(IEnumerable many)
    {
        List<object?> all = [.. many];
        if (all is [{ } first, _, ..] && ShapeOf(first.GetType()).Key is { } key) all = [.. all.OrderBy(key)];
        return all;
    }

    // ---------------------------------------------------------------- classes

    static Shape ShapeOf(Type type) => shapes.TryGetValue(type, out var known) ? known : shapes[type] = Look(type);

    static Shape Look(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsValueType && type.Namespace == nameof(System))
            return new(IsPlain: true, [], one => one);
        List<FieldInfo> all = [];
        for (var part = type; part is not null && part != typeof(object); part = part.BaseType)
            all.AddRange(part.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        all.RemoveAll(field => IsOfTheRun(field.FieldType) || passing.Contains(type.Name)
            || passing.Contains($"{field.DeclaringType!.Name}.{NameOf(field)}"));
        return new(IsPlain: false, [.. all], KeyOf(type, all));
    }

    /// <summary>The key of a row, or the number of a record, by which lists are ordered.</summary>
    static Func<object?, object?>? KeyOf(Type type, List<FieldInfo> fields)
    {
        if (type == typeof(CharacterModel)) return one => (((CharacterModel)one!).charID, ((CharacterModel)one).index);
        if (Array.Find(type.GetProperties(), property => property.GetCustomAttribute<PrimaryKeyAttribute>() is not null) is { } key)
            return key.GetValue;
        if (fields.Find(field => field.FieldType == typeof(int)
            && NameOf(field).EndsWith("id", StringComparison.OrdinalIgnoreCase)) is { } number) return number.GetValue;
        return null;
    }

    static bool IsDefinition(Stores.Place place) => place.Type.DeclaringType == typeof(Definitions);

    /// <summary>Tells whether a type belongs to the run and not to the save: nodes, signals and the like.</summary>
    static bool IsOfTheRun(Type type) =>
        typeof(Delegate).IsAssignableFrom(type) || !type.IsValueType && type.Namespace == typeof(Node).Namespace;

    static string NameOf(FieldInfo field) => field.Name is ['<', .. var name] ? name[..name.IndexOf('>')] : field.Name;
}
