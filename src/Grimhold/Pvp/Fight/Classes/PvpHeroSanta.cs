namespace Grimhold;

/// <summary>
/// A fighter who slings up to three snowballs, always to the same places of the other half. Where they burst, snow stays and slows.
/// </summary>
public sealed class PvpHeroSanta : PvpHeroCaster
{
    /// <summary>The places at which the player's snowballs burst; the opponent's lie across the middle line.</summary>
    static readonly Vector2[] listSkill1PosHero = [new(6, 9), new(7.5f, 6.33f), new(6, 4)];

    public Node skill1Prefabs, snowHit;
    public SantaSnowSkill snowSkill1Prefabs;

    protected override float PauseAfter(SkillModel skill) => 10;

    protected override void Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        BeginCast(1, aims: false);
        PlayCoroutine(Length / 4, () => Throw(skill, 0));
        if (CurHero!.evolutionLevel >= 2) PlayCoroutine(Length / 3, () => Throw(skill, 1));
        if (CurHero.evolutionLevel >= 4) PlayCoroutine(Length / 2, () => Throw(skill, 2));
        PlayCoroutine(Length, EndCast);
    }

    void Throw(SkillModel skill, int ball)
    {
        var place = listSkill1PosHero[ball];
        if (!IsPlayer) place.X = -place.X;
        SantaSnowSkill.Throw(skill1Prefabs, bulletStartPos.WorldPosition, place, snowHit, snowSkill1Prefabs, skill, Node.Layer);
    }
}
