namespace Grimhold;

/// <summary>A boost that runs for some time.</summary>
public interface ITimedBoost { bool isActiveBuff { get; } }

/// <summary>Whether the timed boosts of the endless road run, as the factors that damage and coins multiply with.</summary>
public sealed class GameBuffControl : Component
{
    public static GameBuffControl? instance => Scene.Single<GameBuffControl>();

    public ITimedBoost? _x2Token, _x2Damage, _x100Crit;

    public int Getx2Token() => _x2Token is { isActiveBuff: true } ? 2 : 1;
    public int Getx2Damage() => _x2Damage is { isActiveBuff: true } ? 2 : 1;
    /// <summary>The percent by which critical hits are more frequent: with 100 every one is.</summary>
    public int Getx100Crit() => _x100Crit is { isActiveBuff: true } ? 100 : 0;
}
