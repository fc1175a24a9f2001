namespace Grimhold;

/// <summary>Umbrella, kettle and a parcel from home: who catches it may open the parcel.</summary>
public sealed class HelpDroneUI : FlyingHelp
{
    const float OpenTime = 0.5f;

    protected override void ClaimAirdrop() => CallLater(OpenTime, () => GamePopupInGameController.instance?.ShowPopupDroneClaim());
}
