namespace Grimhold;

/// Something thrown that flies to a place and bursts there.
public sealed class GrenadeControl : Component
{
    const float Speed = 12, StunOfBlast = 2, Lingers = 7;

    /// Seen in flight, and when it bursts.
    public Node projectile, _exploreEffect;
    [Optional] public SoundSource? sound;

    double damage;

    /// A boss's grenade: it strikes the castle, on the endless road all heroes.
    public void ShowGrenadeZombie(Vector2 startPos, Vector2 endPos, double dmg)
    {
        damage = dmg;
        DropGrenade(startPos, endPos);
    }

    void DropGrenade(Vector2 startPos, Vector2 endPos)
    {
        Node.WorldPosition = startPos;
        (projectile.IsOn, _exploreEffect.IsOn) = (true, false);
        Node.MoveToWorld(endPos, Vector2.Distance(startPos, endPos) / Speed).Then(BombExplore);
    }

    void BombExplore()
    {
        (projectile.IsOn, _exploreEffect.IsOn) = (false, true);
        if (SoundManager.GetInstance().isPlaySound) sound?.Play();
        if (GameDataManager.GetInstance().gamePlayType == GamePlayType.EndLess) CastleIngameController.instance?.AttackAllHero(damage, StunOfBlast, null);
        else CastleIngameController.instance?.EnemyAttack(damage, StunOfBlast, null);
        Node.Destroy(after: Lingers);
    }
}
