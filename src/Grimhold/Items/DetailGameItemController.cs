using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Shows a reward of any kind before it is the player's, in the view that suits its kind.</summary>
public sealed class DetailGameItemController : Component
{
    public ItemDetailUIController itemDetailObj;
    public RecipeDetailUI recipeDetail;

    public HeroSupportDetailUI alliesDetailObj;
    public Node heroDetailObj;
    public HeroOutGameUI heroUI;
    public GameItemTypeUI rarity;
    public Label lblHeroName, lblHeroType;
    public HeroValuesUI heroValues;

    /// <summary>The views for everything else, as its cell, and for a chest, with what may be in it.</summary>
    public Node otherDetail, lootBoxDetail;
    public BonusItemUI rewardCell;
    public Label lblUse;
    /// <summary>The cells of a chest's prizes. The list grows by copies of the first.</summary>
    public List<ItemCellUI> listPrize;

    /// <summary>Opens the popup that shows a reward, and gives nothing.</summary>
    public static void Open(Reward reward) => PopupManager.Open("PopupRewardDetail").Get<PopupRewardDetail>()!.Show(reward);

    public void ShowGameItemDetail(Reward reward)
    {
        if (reward.Kind == BlackMarketItem && BlackMarketManager.GetBlackMarketItemWithID(reward.Id) is { } offered)
            reward = Reward.Of(offered.items);
        if (reward.Fault() is not null) return;
        var view = reward.Kind switch
        {
            MainHero when reward.IsCards => otherDetail,
            ItemWeapon or ItemArmor or ItemArtifact or Material => itemDetailObj.Node,
            Recipe => recipeDetail.Node,
            MainHero => heroDetailObj,
            AllyHero => alliesDetailObj.Node,
            _ => otherDetail
        };
        foreach (var one in new[] { itemDetailObj.Node, recipeDetail.Node, heroDetailObj, alliesDetailObj.Node, otherDetail })
            one.IsOn = one == view;
        lootBoxDetail.IsOn = reward.Kind is LootBox or Treasure;
        lblUse.Term = view == otherDetail ? reward.Use : "";
        lblUse.Node.IsOn = lblUse.Term != "";

        if (view == itemDetailObj.Node) ShowItem(reward);
        else if (view == recipeDetail.Node) recipeDetail.SetRecipeDetail(Definitions.Recipe(reward.Id)!);
        else if (view == heroDetailObj) ShowHero(Game.GetMainHeroWithId(reward.Id)!);
        else if (view == alliesDetailObj.Node) alliesDetailObj.SetHeroData(Game.GetAlliesHeroWithID(reward.Id)!, reward.Rank);
        else rewardCell.Show(reward, default);
        if (lootBoxDetail.IsOn) ShowPrizes(Definitions.Get<ListTreaSureModelSave>().Get(reward.Id)!);
    }

    void ShowItem(Reward reward)
    {
        var item = ItemStats.Preview(Definitions.Item(reward.Id)!, reward.Level, reward.Rank);
        item.numb = (int)reward.Amount;
        itemDetailObj.SetItemDetail(item, null);
    }

    void ShowHero(CharacterModel hero)
    {
        var stats = new HeroData();
        stats.SetShownHero(hero);
        heroValues.Show(hero, stats);
        heroUI.setHeroData(hero);
        rarity.SetItemType(hero.gameItemType);
        lblHeroName.Term = hero.name;
        lblHeroType.Term = $"{hero.characterTypes}";
    }

    /// <summary>Shows what may be in a chest, the rarest first.</summary>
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
