/*
 * Picks one reward out of a purchase and fades it in with name and stars. A main hero appears as a
 * figure, and anything else, allies included, as a picture. The pager calls this at each turn of
 * the page, so every call sets all the parts anew.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Shows the best of a pack large and in the light: its hero, else its weapon, else its money.</summary>
public sealed class PackHighlight : Component
{
    const float Appears = 0.4f;

    public CanvasGroup show;
    public HeroOutGameUI heroObj;
    public Image imgItems;
    public Label lblItemName;
    public ItemStarUI itemStar;

    public void Show(Purchase purchase)
    {
        var best = BestOf(purchase);
        var who = best is { Kind: MainHero } hero ? Game.GetMainHeroWithId(hero.Id) : null;
        heroObj.Node.IsOn = who is not null;
        imgItems.Node.IsOn = who is null;
        if (who is not null) heroObj.setHeroData(who);
        else imgItems.Sprite = best is { } thing ? PictureOf(thing) : Sprites.Get("ui/shop_starter");

        bool isMoney = best is { } money && Reward.IsMoney(money.Kind);
        if (best is not { } reward) lblItemName.Text = "";
        else if (isMoney) lblItemName.Text = $"+{OstrelHelper.FormatGameMoney(reward.Amount)} {Texts.Get(reward.Term)}";
        else lblItemName.Text = Texts.Get(reward.Term);
        // Money has three stars whatever its amount; a pack without a best reward has none.
        itemStar.SetStar(isMoney ? 3 : best?.Rank ?? 0);
        show.Alpha = 0;
        show.FadeTo(1, Appears).Real();
    }

    /// <summary>
    /// The order of the kinds decides, not the order in the pack: a resource pack with coins listed
    /// before gems still shows the gems. The cast turns an empty result into null, which gives the
    /// starter picture and no name.
    /// </summary>
    static Reward? BestOf(Purchase purchase)
    {
        BonusItems.BonusItemType[] kinds = purchase.Pack?.iapType == IAPType.Resource
            ? [Gem, Coins, ResearchPoint, Scrap]
            : [MainHero, AllyHero, ItemWeapon, ItemArmor, ItemArtifact, Treasure, Gem];
        return kinds.SelectMany(kind => purchase.Rewards.Where(reward => reward.Kind == kind)).Cast<Reward?>().FirstOrDefault();
    }

    /// <summary>
    /// The picture of gems grows with the amount: 299 gives the first, 300 the second and 1000 the
    /// third.
    /// </summary>
    static Sprite? PictureOf(Reward reward) => reward.Kind switch
    {
        Gem => Sprites.Get(reward.Amount switch { < 300 => "ui/shop_gems_2", < 1000 => "ui/shop_gems_3", _ => "ui/shop_gems_5" }),
        Coins => Sprites.Get("ui/shop_coins_3"),
        ResearchPoint => Sprites.Get("ui/shop_research_3"),
        Scrap => Sprites.Get("ui/shop_scrap_3"),
        _ => GamePrefabsManager.instance.GetRewardSprite(reward)
    };
}
