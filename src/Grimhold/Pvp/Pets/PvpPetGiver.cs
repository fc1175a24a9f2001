namespace Grimhold;

/// <summary>Gives pets for duels, one at a time.</summary>
sealed class PvpPetGiver() : RewardGiver(BonusItems.BonusItemType.PVPBot)
{
    public override void Give(Reward reward) => PvpPetManager.GetInstance().UnloclPetWithID(reward.Id);
}
