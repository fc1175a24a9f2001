namespace Grimhold;

/// <summary>Hides its node until the player has come far enough.</summary>
public sealed class ShowHideFunctionControl : Component
{
    public int zoneID = 1, stageID;

    protected override void OnEnabled() => Node.IsOn = StagePlace.Cleared.CompareTo(new(zoneID, stageID)) >= 0;
}
