namespace Grimhold;

/// <summary>The sweets that the player took from bats today.</summary>
sealed class CandyGoal() : Goal(ZombieDailyEventData.MissionType.ItemCollect)
{
    public override bool IsRead => true;
    protected override int WithoutTheRoad => 6;
    public override int? Today => HalloweenDBDataAsset.GetHalloweenCandy();
    public override Sprite Picture => Sprites.Get("ui/event_candy");
}
