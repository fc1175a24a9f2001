/*
 * Shows one weapon and raises it by a level on request. SetHero looks up the hero's weapon and
 * passes it to SetItemData, which stores it and draws it through ReloadData. Price, level cap and
 * refusal are computed afresh from curItem at each use, so they follow its level, but curItem must
 * be set before they are read.
 */
namespace Grimhold;

/// <summary>The weapon of a hero in battle, and its next level for scrap.</summary>
public sealed class WeaponInGameUI : Component
{
    const float Growth = 1.07f;

    public Image imgItems, imgRarity;
    public Label lblName, lblLevel, lblCP, lblCoinsUpgrade;
    public Image imgCurrency;
    public ItemStarUI starUI;
    /// <summary>Off where a weapon is only shown.</summary>
    public Button btnUpgrade;

    [NotCopied] public CharacterModel? curHero;
    [NotCopied] public ItemModel? curItem;
    [NotCopied] public MainHeroIngame? _mainHeroIngame;

    public void SetHero(CharacterModel hero)
    {
        curHero = hero;
        // Stays null without a castle battle or a slot for this hero; UpgradeAction then has no
        // slot to redraw.
        _mainHeroIngame = CastleIngameController.instance?.listMainHero.Find(slot => slot._mainHeroController.OrNull()?.CurHero == hero);
        var weapon = Profile.listMainHeroesDB.GetValueOrDefault(hero.charID) is { itemWeapon: > 0 } row ? Profile.GetItemModelWithCounter(row.itemWeapon)?._itemModel : null;
        Node.IsOn = weapon is not null;
        if (weapon is not null) SetItemData(weapon);
    }

    /// <summary>One without a stack of its own, as duels show them, can't be raised.</summary>
    public void SetItemData(ItemModel item)
    {
        curItem = item;
        imgItems.Sprite = item.sprItem;
        btnUpgrade.Node.IsOn = Profile.listAllItemsDB.ContainsKey(item.counterID);
        ReloadData();
    }

    /// <summary>
    /// Evolution levels count from 1 and the list from 0. Levels outside the list are clamped to
    /// its ends, so 0 gives the first entry; an empty list would make Clamp throw.
    /// </summary>
    EvolutionLevel Step => curItem!.evolutionList[Math.Clamp(curItem.evolutionLevel, 1, curItem.evolutionList.Count) - 1];
    bool IsAtTop => curItem!.level >= Step.maxLevel;
    /// <summary>
    /// Grows by 7% a level and drops the fraction: with lvUpGold 100, level 1 costs 100 and level 3
    /// costs 114 (114.49).
    /// </summary>
    double Price => Math.Truncate((float)Math.Pow(Growth, curItem!.level - 1) * curItem.lvUpGold);

    /// <summary>
    /// The text key of the first obstacle found, with the level cap tested before the purse; null
    /// if nothing stands in the way.
    /// </summary>
    string? Refusal => IsAtTop ? "max_level" : Player.scrap < Price ? "alert_no_scrap_upgrade" : Player.diamond < (long)curItem!.lvUpGem * curItem.level ? "alert_no_cash_unlock" : null;
    /// <summary>
    /// The button's visibility, set in SetItemData, stands here for a weapon with a stack of its
    /// own.
    /// </summary>
    public bool CanUpgrade => curItem is not null && btnUpgrade.Node.IsOn && Refusal is null;

    public void ReloadData()
    {
        if (curItem is not { } item) return;
        lblName.Term = item.name;
        lblLevel.Text = string.Format(Texts.Get("lv"), item.level);
        lblCP.Text = string.Format(Texts.Get("dps_value"), OstrelHelper.FormatGameMoney(item.GetItemCP()));
        lblCoinsUpgrade.Text = IsAtTop ? Texts.Get("max_level") : OstrelHelper.FormatGameMoney(Price);
        imgCurrency.Node.IsOn = !IsAtTop;
        starUI.SetStar(item.evolutionLevel);
        imgRarity.Sprite = GameAssetDataManager.instance.itemRankSpriteAssetData.GetSprite($"rank_{(int)Step.itemRank}");
    }

    public void UpgradeAction()
    {
        if (curItem is not { } item) return;
        if (Refusal is { } refusal)
        {
            MainController.GetInstance().ShowAlert("", Texts.Get(refusal));
            return;
        }
        // Pay before raising the level, since Price is computed from it: at level 1 with lvUpGold
        // 100 this takes 100, but after the raise it would take 107. Write comes after the raise,
        // so that it receives the new level.
        Player.DecreaseScrap(Price, CurrencySpendSource.UpgradeItem);
        item.level++;
        ItemUpgrade.Write(item);
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        ReloadData();
        _mainHeroIngame.OrNull()?.ReloadData();
    }
}
