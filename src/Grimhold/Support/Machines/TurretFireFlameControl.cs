namespace Grimhold;

/// <summary>A gun that breathes fire: all in the flame burn for as long as it has a target, and a second longer.</summary>
public sealed class TurretFireFlameControl : TurretControl
{
    const float Kindling = 0.1f, Tick = 0.2f;
    const int FadingTicks = 5;

    /// <summary>The middle of what burns, an upright capsule.</summary>
    public Node collider2dOffset;
    public Vector2 collider2dSize;
    public string idleAnim = "idle";
    public SoundSource flameSound;

    [NotCopied] public bool isFire;

    /// <summary>The ticks that have burned nobody since somebody was last in the flame.</summary>
    int idleTicks;

    protected override void OnEnabled()
    {
        if (isFire) GoOut(); // it was switched off while it burned
        base.OnEnabled();
    }

    public override void GunShoot(Vector2 dir, Enemy enemy, float gunRate)
    {
        Aim(dir, enemy);
        if (isFire) return;
        isFire = true;
        idleTicks = 0;
        ShowFlame(true);
        _anim.Play(animShootName, loop: true);
        Run(Burn());
    }

    IEnumerator<Wait> Burn()
    {
        do
        {
            yield return Wait.Seconds(Kindling);
            for (Scorch(); ListEnemyOnRange.IsValid(curEnemy); Scorch()) yield return Wait.Seconds(Tick);
            for (int i = 0; i < FadingTicks; i++)
            {
                yield return Wait.Seconds(Tick);
                Scorch();
            }
        }
        while (ListEnemyOnRange.IsValid(curEnemy));
        GoOut();
    }

    /// <summary>Burns all in the flame. It is not seen while its target has gone back up the street and nobody else is near.</summary>
    void Scorch()
    {
        idleTicks = AreaHit.StrikeCapsule(collider2dOffset.WorldPosition, collider2dSize, _heroDataModel) > 0 ? 0 : idleTicks + 1;
        ShowFlame(idleTicks <= FadingTicks);
    }

    void ShowFlame(bool burns)
    {
        if (gunFire.IsOn == burns) return;
        gunFire.IsOn = burns;
        if (burns) flameSound.Play();
        else flameSound.Pause();
    }

    void GoOut()
    {
        isFire = false;
        ShowFlame(false);
        _anim.Play(idleAnim, loop: true);
    }
}
