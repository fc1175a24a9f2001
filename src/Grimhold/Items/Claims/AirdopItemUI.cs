/*
 * Turns an airdrop crate or a level bonus into a Reward and a text for its number, which the
 * private Show puts into the labels and the picture. The Reward only serves to find the name and
 * the picture here.
 */
using static Grimhold.AirdropItemModel.AirDropType;
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Shows what a crate, a city or a rank brings, without giving it.</summary>
public sealed class AirdopItemUI : Component
{
    public Label lblNumb, lblName;
    public Image imgItem;

    /// <summary>Shows what a crate brings. On the endless road its coins are tokens.</summary>
    public void SetAirdropData(AirdropItemModel item)
    {
        bool areTokens = item.airDropType == AirdropItemModel.AirDropType.Coins && Game.gamePlayType == GamePlayType.EndLess;
        // For Skill and Item value1 is the id and value2 the count, so a value2 of 3 reads "x3";
        // the text of other types is value1 as money. Coins is written in full because both
        // imported enums have it.
        Show(item.airDropType switch
        {
            AirdropItemModel.AirDropType.Coins => new(BonusItems.BonusItemType.Coins, 0, 1),
            Cash => new(Gem, 0, 1),
            ReseachPoint => new(ResearchPoint, 0, 1),
            Skill => new(InGameSkill, (int)item.value1, 1),
            _ => new(InGameItem, (int)item.value1, 1)
        }, item.airDropType is Skill or Item ? $"x{item.value2}" : OstrelHelper.FormatGameMoney(item.value1));
        // Has to follow Show, which sets the coin name and picture that are replaced here.
        if (!areTokens) return;
        lblName.Term = "token";
        imgItem.Sprite = GamePrefabsManager.instance.GetMoneySprite(MoneyType.Token);
    }

    public void SetBonusLevelData(LevelBonusItemModel item) => Show(Reward.Of(item), Reward.Of(item).AmountText);

    void Show(Reward reward, string number)
    {
        lblNumb.Text = number;
        lblName.Term = reward.Term;
        imgItem.Sprite = ItemBonusPackUI.PictureOf(reward);
    }
}
