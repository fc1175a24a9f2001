namespace Grimhold;

/// <summary>A fighter who calls the owls, who drop their parcels on the other half wherever chance will have it.</summary>
public sealed class PvpHeroSquirrel : PvpHeroCaster
{
    public AirStrikeSkillControl skill1Prefabs;

    protected override void Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        BeginCast(1, aims: false);
        PlayCoroutine(Length / 1.5f, () =>
        {
            Pool.Find("IngameItems")?.Take(skill1Prefabs, Vector2.Zero).SeSkillPvpData(skill, _skill1Data, heroType);
            EndCast();
        });
    }
}
