namespace Grimhold;

/// One bomb of a strike from the air. It is there when it has fallen.
public class AirStrikeBombControl : Component
{
    const float Lingers = 1.5f;

    /// Seconds of its fall, and from how high it comes.
    public float animTime = 0.6f, height = 7;
    /// Seen in the air, and when it bursts: as drawn with a radius of one unit.
    public Node projectile, hitObj;
    /// Where it will come down.
    [Optional] public Node? mark;
    [Optional] public SoundSource? _audioSource1;

    HeroDataModel? strength;
    float radius;
    bool isDuel;
    readonly Action burst;

    public AirStrikeBombControl() => burst = Burst;

    public void DropBomb(HeroDataModel heroDataModel, float radius, bool isDuel)
    {
        (strength, this.radius, this.isDuel) = (heroDataModel, radius, isDuel);
        (projectile.IsOn, hitObj.IsOn) = (true, false);
        if (mark is not null) mark.IsOn = true;
        hitObj.Scale = new(radius);
        projectile.Y = height;
        projectile.MoveToY(0, animTime).Ease(Ease.InQuad);
        CallLater(animTime, burst);
    }

    void Burst()
    {
        (projectile.IsOn, hitObj.IsOn) = (false, true);
        if (mark is not null) mark.IsOn = false;
        if (SoundManager.GetInstance().isPlaySound) _audioSource1?.Play();
        if (isDuel) HeroPvpInGameControl.StrikeAll(Node.WorldPosition, radius, strength);
        else AreaHit.Strike(Node.WorldPosition, radius, strength);
        Pool.Find("IngameItems")?.Return(Node, after: Lingers);
    }
}
