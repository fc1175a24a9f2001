namespace Grimhold;

/// <summary>The player's allies. Several can be of one kind, and are told apart by their index.</summary>
public static class AllyRoster
{
    /// <summary>Raised when an ally has come, gone, grown or changed places.</summary>
    public static Signal Changed { get; } = new();

    public static List<CharacterModel> All => Profile.listSupportCharacter.listCharacters;

    /// <summary>The allies, those on the wall first, then the rarest; equals in the order in which they came.</summary>
    public static IEnumerable<CharacterModel> ByRarity => All.OrderByDescending(LineUp.Holds).ThenByDescending(ally => ally.gameItemType);

    /// <summary>The allies, those on the wall first, then those of one kind together.</summary>
    public static IEnumerable<CharacterModel> ByKind => All.OrderByDescending(LineUp.Holds).ThenByDescending(ally => ally.charID);

    public static bool IsNew(CharacterModel ally) => ally.isSupport && Game.listNewAlliesID.Contains(ally.index);

    public static void MarkSeen(CharacterModel ally) => Game.listNewAlliesID.Remove(ally.index);

    /// <summary>The name of a hero or ally. Allies may change theirs with a star.</summary>
    public static string NameOf(CharacterModel hero) => hero.CurrentEvolution.name is { Length: > 0 } name ? name : hero.name;

    /// <summary>Saves the ally's level and stars.</summary>
    public static void Write(CharacterModel ally)
    {
        Save.SaveAllyHeroes(Profile.listAllyHeroesDB[ally.index]);
        Changed.RaiseLater();
    }

    /// <summary>Takes an ally from the player. What he wore goes back into the bag.</summary>
    public static void Remove(CharacterModel ally)
    {
        if (!Profile.listAllyHeroesDB.Remove(ally.index, out var row)) return;
        Save.RemoveAllyHeroes(row, ally);
        Game.RemoveAlliesHero(ally);
        MarkSeen(ally);
        Changed.RaiseLater();
    }
}
