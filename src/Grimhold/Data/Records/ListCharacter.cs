namespace Grimhold;

[DataFile("gameCharacters", "gameAllies", "petData")]
public class ListCharacter
{
    public List<CharacterModel> listCharacters = [];

    public CharacterModel? Get(int charID) => listCharacters.Find(c => c.charID == charID);

    /// <summary>Takes over copies of another list's characters. The game copies them one by one, when it needs them.</summary>
    public void CopyDataFromOther(ListCharacter other)
    {
        foreach (var one in other.listCharacters)
        {
            var copy = new CharacterModel();
            copy.CopyDataFromOtherChar(one);
            listCharacters.Add(copy);
        }
    }

    public void AddNewCharacterModel(CharacterModel character) => listCharacters.Add(character);

    public void RemoveCharacter(int charID)
    {
        int at = listCharacters.FindIndex(c => c.charID == charID);
        if (at >= 0) listCharacters.RemoveAt(at);
    }

    /// <summary>The next free instance number for an ally.</summary>
    public int GetNewHeroIndex() => listCharacters.Count == 0 ? 1 : listCharacters.Max(c => c.index) + 1;
}
