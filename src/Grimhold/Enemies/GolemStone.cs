namespace Grimhold;

/// <summary>A stone that passes heroes by and strikes only the castle, where it may stick for a moment, broken.</summary>
public sealed class GolemStone : ThornBullet
{
    public bool _useHitEffect;
    public Node? _projectileEffect, _hitEffect;
    public float _hitDuration;

    public override void SetDirection(Vector2 dir)
    {
        base.SetDirection(dir);
        ShowBroken(false);
    }

    protected override void OnContact(Collider other)
    {
        if (other.Node.Tag != Tag.Heroes) base.OnContact(other);
    }

    protected override void StrikeCastle()
    {
        isHit = true;
        Castle?.EnemyAttack(this);
        if (!_useHitEffect)
        {
            Burst();
            return;
        }
        ShowBroken(true);
        CallLater(_hitDuration, GoBack);
    }

    void ShowBroken(bool broken)
    {
        if (_projectileEffect is { } whole) whole.IsOn = !broken;
        if (_hitEffect is { } pieces) pieces.IsOn = broken;
    }
}
