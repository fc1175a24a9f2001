namespace Grimhold;

/// Who fights in the battles before the first stage: masters at their height, on a castle at its height. They are copies for
/// this battle; the player's save knows nothing of it.
static class OpeningBattle
{
    /// The hero whom the player tries out.
    public const int Hero = 3;
    public const int CastleLevel = 10;

    static readonly int[] masters = [Hero, 12, 13, 14];

    public static List<CharacterModel?> LineUp(bool isTrial) => [.. masters.Select(id => isTrial && id != Hero ? null : Master(id))];

    static CharacterModel Master(int charID)
    {
        var master = new CharacterModel();
        master.CopyDataFromOtherChar(GameDataManager.GetInstance().GetMainHeroWithId(charID)!);
        (master.level, master.evolutionLevel) = (35, 3);
        master.skillList = [.. master.skillList.Select((skill, i) => skill.At(level: i == 1 ? 30 : 40))];
        return master;
    }
}
