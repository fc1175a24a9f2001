namespace Grimhold;

public partial class Enemy : IShotTarget
{
    const float Chest = 0.28f;

    /// <summary>The place where hits are shown: on his body, so that his face stays free.</summary>
    public Vector2 HitPlace
    {
        get
        {
            var all = GetEnemyRenderer().Bounds;
            return new(all.Centre.X, all.Bottom + Chest * all.Height);
        }
    }

    Vector2 IShotTarget.Middle => GetEnemyRenderer().Bounds.Centre;
    bool IShotTarget.CanBeShot => ListEnemyOnRange.IsValid(this);

    void IShotTarget.TakeShot(HeroDataModel strength) =>
        PrefabsInGame.GetInstance().ShowHit(HitPlace, AttachByHero(strength, false, false));
}
