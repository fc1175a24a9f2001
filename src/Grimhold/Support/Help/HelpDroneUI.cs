namespace Grimhold;

/// <summary>A drone of umbrella and kettle with a parcel from home: who catches it may open the parcel.</summary>
public sealed class HelpDroneUI : FlyingHelp
{
    const float OpenTime = 0.5f;

    /// <summary>Puts it beside the heads that look over the street's end, where it waits; a second one on the other side.</summary>
    protected override void OnCreated()
    {
        if (!Scene.All<HelpDroneUI>().Exists(other => other != this)) return;
        foreach (var place in path) place.X = -place.X;
    }

    protected override void ClaimAirdrop() => CallLater(OpenTime, Open);

    /// <summary>Opens the parcel; not over the result of a battle that has ended meanwhile.</summary>
    static void Open()
    {
        if (Battle is { gameStatus: GameStatus.Play }) GamePopupInGameController.instance?.ShowPopupDroneClaim();
    }
}
