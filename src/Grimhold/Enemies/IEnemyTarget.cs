namespace Grimhold;

/// What stops enemies on their way to the wall, tagged "Barrier", "BombGas", "ClownClone" or "Heroes": they strike it until it is down.
public interface IEnemyTarget
{
    /// Nothing is left to strike: who stood before it walks on.
    bool IsDown { get; }

    void TakeBlow(Enemy by, double damage);
}
