namespace Grimhold;

/// <summary>The running duel.</summary>
public sealed class PvpGamePlayControl : Component
{
    public static PvpGamePlayControl? instance => Scene.Single<PvpGamePlayControl>();

    [NotCopied] public GameStatus gameStatus;
}
