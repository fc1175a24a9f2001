namespace Grimhold;

/// Whom the player meets in a duel.
public sealed class OpponentDataManager : Store<OpponentDataManager>
{
    public PvpOpponentDataModel pvpOpponentDataModel = new();
}
