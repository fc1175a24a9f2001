/*
 * Flies a plane from one point to another while a coroutine drops bombs from a pool at random
 * places. Both entry points meet in Begin, which fills the strength before the first bomb needs
 * it. A null side means the street, a set one a duel. Where the plane is has no bearing on where
 * bombs fall.
 */
namespace Grimhold;

/// Something flies over the street and drops bombs on it, wherever chance will have it.
public class AirStrikeSkillControl : Component
{
    const float FlightSeconds = 5, FirstBomb = 3, LeavesAfter = 2;

    public Vector2 startPos, endPos;
    public Node airPlane;
    public AirStrikeBombControl bombingPrefabs;

    [NotCopied] public readonly HeroDataModel _heroDataModel = new();
    [NotCopied] public SkillModel curSkillModel = null!;

    public void SeSkillData(SkillModel skillDataModel, CharacterModel hero) => Begin(skillDataModel, hero, null);

    /// In a duel it bombs the other half of the board.
    public void SeSkillPvpData(SkillModel skillDataModel, CharacterModel hero, PvpHeroType pvpHeroType) => Begin(skillDataModel, hero, pvpHeroType);

    void Begin(SkillModel skill, CharacterModel hero, PvpHeroType? side)
    {
        curSkillModel = skill;
        _heroDataModel.GetDataFromSkill(skill, hero);
        airPlane.WorldPosition = startPos;
        airPlane.MoveToWorld(endPos, FlightSeconds).Ease(Ease.Linear);
        Run(DropBombs(side));
    }

    IEnumerator<Wait> DropBombs(PvpHeroType? side)
    {
        yield return Wait.Seconds(FirstBomb);
        for (int i = 0; i < curSkillModel.numbAttack; i++)
        {
            // Without a pool this bomb is lost, and no time passes for it.
            if (Pool.Find("IngameItems") is not { } pool) continue;
            // All bombs share one strength object and hand it on only when they burst, so it must
            // stay unchanged while they fall.
            pool.Take(bombingPrefabs, side is { } thrower ? OnBoard(thrower) : OnStreet()).DropBomb(_heroDataModel, curSkillModel.atkRange, side is not null);
            yield return Wait.Seconds(Rand.Range(0.1f, 0.2f));
        }
        // With no bombs this leaves 3 + 2 = 5 seconds for the flight, just its length; each bomb
        // dropped adds 0.1 to 0.2.
        Node.Destroy(after: LeavesAfter);
    }

    static Vector2 OnStreet() => new(Rand.Range(-4, 4), Rand.Range(-1, 5));

    /// <summary>
    /// The Player's bombs land right of the middle, at X from 1.28, the other side's left of it.
    /// </summary>
    static Vector2 OnBoard(PvpHeroType thrower) =>
        new(thrower == PvpHeroType.Player ? Rand.Range(1.28f, 11.28f) : Rand.Range(-11.3f, -1.28f), Rand.Range(1.5f, 11.5f));
}
