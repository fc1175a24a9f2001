namespace Grimhold;

/// <summary>Knows whom the player meets in a duel.</summary>
public sealed class OpponentDataManager : Store<OpponentDataManager>
{
    public PvpOpponentDataModel pvpOpponentDataModel = new();
}
