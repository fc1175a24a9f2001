namespace Grimhold;

/// <summary>
/// Something that stops enemies on their way to the wall, tagged "Barrier", "BombGas", "ClownClone" or "Heroes": they strike it until it is
/// down.
/// </summary>
public interface IEnemyTarget
{
    /// <summary>Tells whether nothing is left to strike: who stood before it walks on.</summary>
    bool IsDown { get; }

    void TakeBlow(Enemy by, double damage);
}
