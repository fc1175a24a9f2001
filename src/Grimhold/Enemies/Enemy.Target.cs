namespace Grimhold;

public partial class Enemy : IShotTarget
{
    Vector2 IShotTarget.Middle => GetEnemyRenderer().Bounds.Centre;
    bool IShotTarget.CanBeShot => ListEnemyOnRange.IsValid(this);

    void IShotTarget.TakeShot(HeroDataModel strength) =>
        PrefabsInGame.GetInstance().ShowHit(GetEnemyRenderer().Bounds.Centre, AttachByHero(strength, false, false));
}
