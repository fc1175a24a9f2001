using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>A reward of any kind before it is the player's, in the view that suits its kind.</summary>
public sealed class DetailGameItemController : Component
{
    /// <summary>Allies are drawn smaller than heroes.</summary>
    const float AllyScale = 1.7f;

    public ItemDetailUIController itemDetailObj;
    public RecipeDetailUI recipeDetail;

    /// <summary>Heroes and allies.</summary>
    public Node heroDetailObj;
    public HeroOutGameUI heroUI;
    public GameItemTypeUI rarity;
    public Label lblHeroName, lblHeroType;

    /// <summary>Everything else, as its cell; below a chest, what may be in it.</summary>
    public Node otherDetail, lootBoxDetail;
    public BonusItemUI rewardCell;
    /// <summary>Grows by copies of the first.</summary>
    public List<ItemCellUI> listPrize;

    /// <summary>The popup that only shows it.</summary>
    public static void Open(Reward reward) => PopupManager.Open("PopupRewardDetail")?.Get<PopupRewardDetail>()!.Show(reward);

    public void ShowGameItemDetail(Reward reward)
    {
        if (reward.Kind == BlackMarketItem && Definitions.Get<BlackMarketModel>().listItems.Find(offer => offer.itemID == reward.Id) is { } offered) reward = Reward.Of(offered.items);
        if (reward.Fault() is not null) return;
        var view = reward.Kind switch
        {
            MainHero when reward.IsCards => otherDetail,
            ItemWeapon or ItemArmor or ItemArtifact or Material => itemDetailObj.Node,
            Recipe => recipeDetail.Node,
            MainHero or AllyHero => heroDetailObj,
            _ => otherDetail
        };
        foreach (var one in new[] { itemDetailObj.Node, recipeDetail.Node, heroDetailObj, otherDetail }) one.IsOn = one == view;
        lootBoxDetail.IsOn = reward.Kind is LootBox or Treasure;

        if (view == itemDetailObj.Node) ShowItem(reward);
        else if (view == recipeDetail.Node) recipeDetail.SetRecipeDetail(Definitions.Recipe(reward.Id)!);
        else if (view == heroDetailObj) ShowHero(reward);
        else rewardCell.Show(reward, default);
        if (lootBoxDetail.IsOn) ShowPrizes(Definitions.Get<ListTreaSureModelSave>().Get(reward.Id)!);
    }

    void ShowItem(Reward reward)
    {
        var item = ItemStats.Preview(Definitions.Item(reward.Id)!, reward.Level, reward.Rank);
        item.numb = (int)reward.Amount;
        itemDetailObj.SetItemDetail(item, null);
    }

    void ShowHero(Reward reward)
    {
        var (hero, scale) = reward.Kind == MainHero ? (Game.GetMainHeroWithId(reward.Id)!, 1) : (Game.GetAlliesHeroWithID(reward.Id)!, AllyScale);
        heroUI.Node.Scale = new(scale);
        heroUI.setHeroData(hero);
        rarity.SetItemType(hero.gameItemType);
        (lblHeroName.Term, lblHeroType.Term) = (hero.name, $"{hero.characterTypes}");
    }

    /// <summary>The rarest first.</summary>
    void ShowPrizes(TreaSureModel box)
    {
        var prizes = Enum.GetValues<CaseRare>().Reverse().SelectMany(box.ItemsOf).DistinctBy(Reward.Of).ToList();
        while (listPrize.Count < prizes.Count) listPrize.Add(listPrize[0].Copy(listPrize[0].Node.Parent));
        for (int i = 0; i < listPrize.Count; i++)
        {
            listPrize[i].Node.IsOn = i < prizes.Count;
            if (i < prizes.Count) listPrize[i].SetItemData(prizes[i]);
        }
    }
}
