namespace Grimhold;

/// <summary>What the two subscriptions give, and the gifts that their mystery draws hold.</summary>
[DataFile("SubscriptionDBModel")]
public class SubscriptionData
{
    public List<SubscriptionDBModel> listSubDBModel = [];
    public List<LevelBonusItemModel> listMysteryGift = [];
}
