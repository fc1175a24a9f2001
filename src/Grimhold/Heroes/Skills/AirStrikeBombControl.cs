namespace Grimhold;

/// One bomb of a strike from the air. It is there when it has fallen.
public class AirStrikeBombControl : Component
{
    const float Lingers = 1.5f, ReachOfShare = 2;

    /// Seconds of its fall, and from how high it comes.
    public float animTime = 0.7f, height = 5;
    /// Seen in the air, and when it bursts: as drawn with a radius of one unit.
    public Node projectile, hitObj;
    /// Where it will come down.
    public Node mark;
    /// Heard when it falls, and when it bursts.
    public SoundSource _audioSource1, _audioSource2;

    public void DropBomb(HeroDataModel heroDataModel, SkillModel skillModel) =>
        Drop(skillModel.atkRange, () => AreaHit.Strike(Node.WorldPosition, skillModel.atkRange, heroDataModel));

    public void DropBombPvp(HeroDataModel heroDataModel, SkillModel skillModel) =>
        Drop(skillModel.atkRange, () => HeroPvpInGameControl.StrikeAll(Node.WorldPosition, skillModel.atkRange, heroDataModel));

    /// Nobody's bomb in a duel: as long as that is undecided, it takes a share of their health from heroes of both sides.
    public void DropBombPvpBloodPercent(float bloodPercent) => Drop(ReachOfShare, () =>
    {
        if (PvpGamePlayControl.instance is not { gameStatus: GameStatus.Play }) return;
        foreach (var hero in HeroPvpInGameControl.Around(Node.WorldPosition, ReachOfShare)) hero.AttachByBloodPercent(bloodPercent);
    });

    void Drop(float radius, Action strike)
    {
        (projectile.IsOn, mark.IsOn, hitObj.IsOn) = (true, true, false);
        hitObj.Scale = new(radius);
        _audioSource1.Play();
        projectile.Y = height;
        projectile.MoveToY(0, animTime).Ease(Ease.InQuad).Then(() =>
        {
            (projectile.IsOn, mark.IsOn, hitObj.IsOn) = (false, false, true);
            _audioSource2.Play();
            MainHeroIngameController.ShakeStreet();
            strike();
            Pool.Find("IngameItems")?.Return(Node, after: Lingers);
        });
    }
}
