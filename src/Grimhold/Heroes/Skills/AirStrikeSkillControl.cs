namespace Grimhold;

/// <summary>A strike from the air: something flies over the street and drops bombs on it, wherever chance will have it.</summary>
public class AirStrikeSkillControl : Component
{
    const float FlightSeconds = 5, FirstBomb = 3, LeavesAfter = 2;

    public Vector2 startPos, endPos;
    public Node airPlane;
    public AirStrikeBombControl bombingPrefabs;

    HeroDataModel _heroDataModel = null!;

    public void SeSkillData(SkillModel skillDataModel, HeroDataModel strength)
    {
        _heroDataModel = strength;
        Begin(skillDataModel, null);
    }

    /// <summary>Begins the strike in a duel, where it flies over the other half of the board, and bombs that.</summary>
    public void SeSkillPvpData(SkillModel skillDataModel, HeroDataModel strength, PvpHeroType pvpHeroType)
    {
        _heroDataModel = strength;
        Begin(skillDataModel, pvpHeroType);
    }

    void Begin(SkillModel skill, PvpHeroType? side)
    {
        var mirror = new Vector2(side == PvpHeroType.Opponent ? -1 : 1, 1);
        airPlane.StopTweens();
        airPlane.WorldPosition = startPos * mirror;
        airPlane.MoveToWorld(endPos * mirror, FlightSeconds).Ease(Ease.Linear);
        Run(DropBombs(skill, side));
    }

    IEnumerator<Wait> DropBombs(SkillModel skill, PvpHeroType? side)
    {
        yield return Wait.Seconds(FirstBomb);
        for (int i = 0; i < skill.numbAttack; i++)
        {
            var pool = Pool.Find("IngameItems");
            if (side is { } thrower) pool?.Take(bombingPrefabs, OnBoard(thrower)).DropBombPvp(_heroDataModel, skill);
            else pool?.Take(bombingPrefabs, OnStreet()).DropBomb(_heroDataModel, skill);
            yield return Wait.Seconds(Rand.Range(0.1f, 0.2f));
        }
        Pool.Find("IngameItems")?.Return(Node, after: LeavesAfter);
    }

    /// <summary>Draws a place on the street, in whole units and not beyond its end.</summary>
    static Vector2 OnStreet() => new(Rand.Range(-4, 4), Rand.Range(-1, (int)Street.End));

    static Vector2 OnBoard(PvpHeroType thrower) =>
        new(thrower == PvpHeroType.Player ? Rand.Range(1.28f, 11.28f) : Rand.Range(-11.3f, -1.28f), Rand.Range(1.5f, 11.5f));
}
