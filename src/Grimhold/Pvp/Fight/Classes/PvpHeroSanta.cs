namespace Grimhold;

/// <summary>Slings up to three snowballs, always to the same places of the other half. Where they burst, snow stays and slows.</summary>
public sealed class PvpHeroSanta : PvpHeroCaster
{
    static readonly Vector2[] listSkill1PosHero = [new(7, 9), new(8.5f, 6.33f), new(7, 4)];
    static readonly Vector2[] listSkill1PosOpponent = [new(-5, 9), new(-6.5f, 6.33f), new(-5, 4)];

    public Node skill1Prefabs, snowHit;
    public SantaSnowSkill snowSkill1Prefabs;

    protected override float PauseAfter(SkillModel skill) => 10;

    protected override void Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var places = IsPlayer ? listSkill1PosHero : listSkill1PosOpponent;
        BeginCast(1, aims: false);
        PlayCoroutine(Length / 4, () => Throw(skill, places[0]));
        if (CurHero!.evolutionLevel >= 2) PlayCoroutine(Length / 3, () => Throw(skill, places[1]));
        if (CurHero.evolutionLevel >= 4) PlayCoroutine(Length / 2, () => Throw(skill, places[2]));
        PlayCoroutine(Length, EndCast);
    }

    void Throw(SkillModel skill, Vector2 place) => SantaSnowSkill.Throw(skill1Prefabs, bulletStartPos.WorldPosition, place, snowHit, snowSkill1Prefabs, skill, Node.Layer);
}
