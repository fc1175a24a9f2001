/*
 * Plays with the weapons and armour a player owns: raising their level, buying a copy, putting
 * them on, sorting them in lists and comparing their values. A test boots the game past the
 * tutorial, makes stacks with Own, mostly opens their popup and calls its actions directly, then
 * compares the models with the player's purse. Where something must last, it restarts and looks
 * the stack up again by its counterID, since the objects held from before no longer stand for what
 * was loaded.
 */
namespace Grimhold.Tests;

public class ItemTests : AppTest
{
    static GameItemManager Items => GameItemManager.GetInstance();

    public ItemTests()
    {
        GameHost.Boot();
        Player.Tutorial = 5;
    }

    /// <summary>
    /// The rank is set on a copy of the definition, because Game hands out the shared one and a
    /// change there would reach other items with the same id. What comes back is the model of the
    /// new stack.
    /// </summary>
    static ItemModel Own(int id, int level = 1, int rank = 1)
    {
        var definition = new ItemModel();
        definition.CopyFromOther(Game.GetItemWithId(id)!);
        definition.evolutionLevel = rank;
        return Profile.AddNewItems(definition, 1, level)._itemModel!;
    }

    static PopupItemsController Open(ItemModel item)
    {
        var popup = PopupManager.Open("PopupItem").Get<PopupItemsController>()!;
        popup.showItemDetail(item);
        Frame();
        return popup;
    }

    // Levels of a weapon with a price base of 100 and what the next one costs.
    [Theory, InlineData(1, 100), InlineData(2, 107), InlineData(11, 196)]
    public void AWeaponsPriceGrows(int level, double price) =>
        Assert.Equal(price, ItemUpgrade.ScrapPrice(new() { level = level, lvUpGold = 100 }).Amount);

    /// <summary>
    /// The weapon starts one level below the top of its rank: scrap takes it to 36, and the token
    /// then finds nothing to raise. That top is 36 shows after the restart, where the level is
    /// still 36 although it equalled top before.
    /// </summary>
    [Fact]
    public void AWeaponRisesForScrapOrATokenUpToItsRank()
    {
        var weapon = Own(1, level: 35);
        int top = ItemStats.MaxLevel(weapon);
        double price = ItemUpgrade.ScrapPrice(weapon).Amount;
        Player.scrap = price;
        var popup = Open(weapon).weapon;
        popup.UpgradeAction();
        Assert.Equal((36, 0), (weapon.level, Player.scrap));
        popup.UpgradeByVipToken();
        Assert.Equal((top, true), (weapon.level, popup.btnMaxLevel.IsActive));

        // The scrap was spent to 0 on the first weapon, so both presses on this one are refused
        // until it gets a token.
        var other = Own(2);
        popup.SetItemDetail(other);
        popup.UpgradeAction(); // no scrap
        popup.UpgradeByVipToken(); // no token
        Assert.Equal(1, other.level);
        Player.goldenStar = 1;
        popup.UpgradeByVipToken();
        Assert.Equal((2, 0), (other.level, Player.goldenStar));
        // Two rises count for the quest, one by scrap and one by token. The refused presses and
        // the token at the top level don't.
        Assert.Equal(2, Save.GetCurrentUpgradeQuest(QuestSequenceType.Complete, QuestModel.UpgradeQuestTarget.Items));
        Frame();
        Restart();
        Assert.Equal([36, 2], new[] { weapon, other }.Select(item => Profile.GetItemModelWithCounter(item.counterID)!.level));
    }

    /// <summary>
    /// The four rises take 87 of the 100 scrap. The 13 left can't pay for a fifth, so the level
    /// stays at 5 although the button is still held.
    /// </summary>
    [Fact]
    public void HoldingTheButtonRaisesOnAndOnAndStopsSilently()
    {
        var weapon = Own(1);
        Player.scrap = 100; // 20 + 21 + 22 + 24
        Open(weapon);
        Play(0.4);
        var button = Pointer.PixelOf(Scene.Find("btnUpgradeScrap")!);
        Pointer.Press(button);
        Play(1);
        Assert.Equal(5, weapon.level);
        Pointer.Release(button);
        Play(0.1);
        // OpenPopups names the open popups in a row, so the bare PopupItem shows that none about
        // missing scrap came up over it.
        Assert.Equal("PopupItem", OpenPopups());
    }

    // Coins; levels that can be bought at once from level 3 on, and their price.
    [Theory, InlineData(1000, 2, 700), InlineData(700, 1, 300), InlineData(300, 0, 0), InlineData(1e9, 7, 4200)]
    public void ArmourRisesAsFarAsTheCoinsReach(double coins, int levels, long price)
    {
        var armour = Own(201, level: 3);
        // The price of a level is the level times 100 here, and level 10 is the last. From level 3
        // on, 1,000 coins buy two levels for 300 + 400, and a third for 500 is out of reach.
        // Plenty of coins buys seven, 300 + 400 + ... + 900 = 4,200.
        armour.lvUpGold = 100;
        armour.maxLevelUpgrade = 10;
        Player.money = coins;
        var popup = Open(armour).itemUpgradeController;
        // The sum has to stay below the coins, not just reach them: 700 coins count one level and
        // 300 count none. The button for several levels shows only from two levels on.
        Assert.Equal((levels, price, levels > 1), (popup.numbMaxLevelCanUpgrade, popup.coinsLvUpMax, popup.btnUpgradeMax.Node.IsActive));
        popup.UpgradeMaxLevel();
        Assert.Equal((3 + levels, coins - price), (armour.level, Player.money));
    }

    /// <summary>
    /// Level 5 costs 5 × 100, so 500 coins pay for a single rise to the last coin. The second press
    /// finds an empty purse, leaves the level at 6 and opens the popup about coins on top.
    /// </summary>
    [Fact]
    public void OneLevelCostsExactlyItsPrice()
    {
        var armour = Own(201, level: 5);
        armour.lvUpGold = 100;
        Player.money = 500;
        var popup = Open(armour).itemUpgradeController;
        popup.UpgradeAction();
        Assert.Equal((6, 0), (armour.level, Player.money));
        popup.UpgradeAction();
        Assert.Equal((6, "PopupItem PopupSystemsNoCoins"), (armour.level, OpenPopups()));
    }

    /// <summary>
    /// Buying a weapon again adds a stack of its own at level 1 and rank 1, worn by nobody,
    /// whatever the first stack has reached. The gems are set to exactly one price, so the second
    /// try ends at the popup about gems.
    /// </summary>
    [Fact]
    public void ACopyIsNewHoweverGoodTheFirstOneIs()
    {
        var weapon = Own(7, level: 9, rank: 3);
        Player.diamond = weapon.gemUnlock;
        Open(weapon).weapon.BuyItemAction();
        // BuyItemAction only asks; the copy is paid for and made when the question is answered
        // with yes.
        Scene.Single<PopupConfirmController>()!.YesAction();
        var copy = Profile.GetNewsestItemWithID(7)!;
        Assert.NotEqual(weapon.counterID, copy.counterID);
        Assert.Equal((1, 1, 0, 0), (copy.level, copy.evolutionLevel, copy.equip, Player.diamond));
        Open(weapon).weapon.BuyItemAction();
        Assert.EndsWith("PopupSystemsNoGem", OpenPopups());
    }

    /// <summary>
    /// Putting on a weapon that another hero wears gives him the old one in exchange, so neither
    /// stands without. Putting on a spare one just frees the old. The heroes' links and the equip
    /// marks of the items have to agree, also after a restart.
    /// </summary>
    [Fact]
    public void HeroesSwapWeaponsAndNobodySharesOne()
    {
        Items.UnlockMainHero(1, 1);
        Items.UnlockMainHero(2, 1);
        var (bram, other) = (Profile.GetMainHeroWithId(1)!, Profile.GetMainHeroWithId(2)!);
        var first = Equipment.WornBy(bram, ItemType.Weapon)!;
        var second = Equipment.WornBy(other, ItemType.Weapon)!;
        var spare = Own(6);
        Assert.True(Equipment.Wear(bram, second));
        Assert.Equal((second, first), (Equipment.WornBy(bram, ItemType.Weapon), Equipment.WornBy(other, ItemType.Weapon)));
        Assert.True(Equipment.Wear(bram, spare));
        Assert.Equal((0, null), (second.equip, Equipment.WearerOf(second)));
        Frame();
        Restart();
        // itemWeapon holds the counterID of a stack, not the id of the item, as two stacks may be
        // of the same item.
        Assert.Equal([spare.counterID, first.counterID], new[] { 1, 2 }.Select(id => Profile.listMainHeroesDB[id].itemWeapon));
        Assert.Equal([1, 0, 1], new[] { first, second, spare }.Select(item => Profile.GetItemModelWithCounter(item.counterID)!.equip));
    }

    /// <summary>
    /// The popup puts the worn weapon on one side and preselects the strongest spare on the other,
    /// here the one of level 30. The worn one is kept out of the list, and EquipAction puts on what
    /// is preselected.
    /// </summary>
    [Fact]
    public void TheBestSpareWeaponStandsReadyAndIsPutOn()
    {
        Items.UnlockMainHero(1, 1);
        var hero = Profile.GetMainHeroWithId(1)!;
        var old = Equipment.WornBy(hero, ItemType.Weapon)!;
        Own(2);
        var best = Own(1, level: 30);
        var popup = PopupManager.Open("PopupChangeItem").Get<ChangeItemUI>()!;
        popup.ShowItemDetail(hero, ItemType.Weapon);
        Frame();
        Assert.Equal((old, best), (popup.itemEquip.curItem, popup.itemCompare.curItem));
        Assert.DoesNotContain(old, popup.listItemUIController.GetListItem());
        popup.EquipAction();
        Assert.Equal((best, 0), (Equipment.WornBy(hero, ItemType.Weapon), old.equip));
    }

    [Theory]
    [InlineData(ItemSortType.DPS, "1/3 1/1 7/1")]
    [InlineData(ItemSortType.LEVEL, "7/1 1/1 1/3")]
    [InlineData(ItemSortType.RANK, "1/3 1/1 7/1")]
    [InlineData(ItemSortType.TYPE, "7/1 1/3 1/1")]
    public void ListsAreSortedAndEqualsKeepTheirOrder(ItemSortType sort, string order)
    {
        foreach (var item in Profile.listItemWeapontModel.listItemModel) item.numb = 0; // a gone stack isn't shown
        Own(1, level: 2);
        Own(7, level: 3);
        Own(1, level: 1, rank: 3);
        // This makes item 7 the weakest by DPS though it has the highest level, so the two orders
        // differ. By RANK, 1/1 and 7/1 are equal and stay in the order in which they were added.
        foreach (var item in Profile.listItemWeapontModel.listItemModel.Where(item => item.itemID == 7)) item.maxAtkRate = 0;
        var list = new ListItemUIController { itemSortType = sort };
        Assert.Equal(order, string.Join(' ', list.GetListItem().Select(item => $"{item.itemID}/{item.evolutionLevel}")));
    }

    // Magazine of the shown weapon and of the other one; the coloured and the plain part.
    [Theory, InlineData(30, 20, 1, 0.67, "green"), InlineData(20, 30, 1, 1, "red"), InlineData(30, 30, 1, 1, "green"),
        InlineData(30, 0, 1, 1, "blue")]
    public void BarsCompare(int shown, int other, double coloured, double plain, string colour)
    {
        // The plain part fits other / shown, at most 1: 20 / 30 gives 0.67, while 30 / 20 is cut
        // to 1. The colour tells whether the shown weapon is at least as good (green) or worse
        // (red).
        var bar = Templates.Get("StatBar").Copy(Scene.Add(Canvas.Make("canvas"))).Get<GameStatUI>()!;
        var (item, compare) = (Own(1), Own(1));
        item.numbBullet = shown;
        compare.numbBullet = other;
        bar.alone = Sprites.Get("ui/bar_fill_blue");
        // An other of 0 stands for no second weapon, not for one with an empty magazine. The bar
        // then takes the sprite set as alone.
        bar.SetItemStat(item, GameStatType.Capcity, other == 0 ? null : compare);
        Assert.Equal((coloured, plain), (bar.imgCurrent.Fill, Math.Round(bar.imgStart.Fill, 2)));
        Assert.Equal(Sprites.Get($"ui/bar_fill_{colour}"), bar.imgCurrent.Sprite);
    }

    /// <summary>
    /// The growth by level is set to 0, so the value is just 0.4. Rounded to a whole number it
    /// would read as no bonus.
    /// </summary>
    [Fact]
    public void SmallBonusesKeepTheirDecimals()
    {
        var item = Own(1);
        item.atkRange = 0.4f;
        item.lvUpAtkRange = 0;
        Assert.Equal("+0.4", ItemStats.Text(GameStatType.Range, ItemStats.Value(item, GameStatType.Range)));
    }
}
