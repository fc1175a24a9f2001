namespace Grimhold;

/// <summary>Umbrella, kettle and a parcel from home: who catches it may open the parcel.</summary>
public sealed class HelpDroneUI : FlyingHelp
{
    const float OpenTime = 0.5f;

    protected override void ClaimAirdrop() => CallLater(OpenTime, Open);

    /// <summary>Not over the result of a battle that has ended meanwhile.</summary>
    static void Open()
    {
        if (Battle is { gameStatus: GameStatus.Play }) GamePopupInGameController.instance?.ShowPopupDroneClaim();
    }
}
