namespace Grimhold;

/// The running duel.
public sealed class PvpGamePlayControl : Component
{
    public static PvpGamePlayControl? instance => Scene.Single<PvpGamePlayControl>();

    [NotCopied] public GameStatus gameStatus;
}
