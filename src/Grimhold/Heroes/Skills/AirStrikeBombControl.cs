namespace Grimhold;

/// <summary>One bomb of a strike from the air. It is on the field when it has fallen.</summary>
public class AirStrikeBombControl : Component
{
    const float Lingers = 1.5f, ReachOfShare = 2;

    /// <summary>How many seconds the bomb falls, and from how high.</summary>
    public float animTime = 0.7f, height = 5;
    /// <summary>What is seen in the air, and when the bomb bursts: as drawn with a radius of one unit.</summary>
    public Node projectile, hitObj;
    /// <summary>The mark where the bomb will come down.</summary>
    public Node mark;
    /// <summary>The sounds of the fall and of the burst.</summary>
    public SoundSource _audioSource1, _audioSource2;

    public void DropBomb(HeroDataModel heroDataModel, SkillModel skillModel) =>
        Drop(skillModel.atkRange, () => AreaHit.Strike(Node.WorldPosition, skillModel.atkRange, heroDataModel));

    public void DropBombPvp(HeroDataModel heroDataModel, SkillModel skillModel) =>
        Drop(skillModel.atkRange, () => AreaHit.StrikeDuellists(Node.WorldPosition, skillModel.atkRange, heroDataModel));

    /// <summary>
    /// Drops a bomb in a duel that is nobody's: as long as that is undecided, it takes a share of their health from heroes of both sides.
    /// </summary>
    public void DropBombPvpBloodPercent(float bloodPercent) => Drop(ReachOfShare, () =>
    {
        foreach (var fighter in AreaHit.Duellists(Node.WorldPosition, ReachOfShare)) fighter.TakeBomb(bloodPercent);
    });

    void Drop(float radius, Action strike)
    {
        projectile.IsOn = true;
        mark.IsOn = true;
        hitObj.IsOn = false;
        hitObj.Scale = new(radius);
        _audioSource1.Play();
        projectile.Y = height;
        projectile.MoveToY(0, animTime).Ease(Ease.InQuad).Then(() =>
        {
            projectile.IsOn = false;
            mark.IsOn = false;
            hitObj.IsOn = true;
            _audioSource2.Play();
            MainHeroIngameController.ShakeStreet();
            strike();
            Pool.Find("IngameItems")?.Return(Node, after: Lingers);
        });
    }
}
