/*
 * Checks who wears what, and that every place which recommends an item agrees with what the item
 * does for the hero. Equipment is changed both through the screens and through Equipment.Wear, and
 * WeaponOf and Power read the outcome from the hero. Items are added before a popup is opened, so
 * that they are among its choices.
 */
namespace Grimhold.Tests;

public class EquipmentTests : ItemScreenTest
{
    static ItemModel? WeaponOf(int hero) => Equipment.WornBy(Hero(hero), ItemType.Weapon);

    /// <summary>
    /// The stats are built anew on each read, so a change of equipment shows in the next value.
    /// </summary>
    static long Power
    {
        get
        {
            var stats = new HeroData();
            stats.SetHeroModel(Hero(1));
            return stats.GetHeroCP();
        }
    }

    [Fact]
    public void APlayerPassesAWeaponFromOneHeroToAnother()
    {
        var (mine, his) = (WeaponOf(1)!, WeaponOf(2)!);
        Do("tap tabHeroes", "wait 0.7", "tap itemEquipWeapon", "wait 0.5");
        Tap("PopupChangeItem", his);
        Do("tap btnEquip");
        // The two weapons change places, so neither hero is left without one. They are compared by
        // counterID, which still holds after the restart, when the objects are new.
        Assert.Equal((his.counterID, mine.counterID), AfterRestart(() => (WeaponOf(1)!.counterID, WeaponOf(2)!.counterID)));
    }

    [Fact]
    public void TheBagAndThePageOfAWeaponTellOnePowerWhoeverWearsIt()
    {
        var his = WeaponOf(2)!;
        // The second hero is selected before the bag opens, so both places are asked about a
        // weapon that this hero wears.
        Do("tap tabHeroes", "wait 0.7", "tap HeroIcon#2", "tap tabCraft", "wait 0.7");
        var inBag = Scene.All<ItemUI>().Single(cell => cell.curItems == his).lblCP!.Text;
        Open(his);
        Assert.Equal(Texts.Format("cp_value", inBag), Scene.Single<PopupItemsController>()!.itemDetail.lblCP.Text);
    }

    [Fact]
    public void NoHeroIsLeftWithoutAWeaponByAnAlly()
    {
        var (ally, weapon) = (OwnAlly(), WeaponOf(1)!);
        // The ally may not take the hero's weapon while there is nothing to give in return. After
        // wearing number 3 the ally can trade, and the hero receives it.
        Assert.False(Equipment.Wear(ally, weapon));
        Assert.True(Equipment.Wear(ally, Own(3)));
        Assert.True(Equipment.Wear(ally, weapon));
        Assert.Equal(3, WeaponOf(1)!.itemID);
    }

    [Fact]
    public void TheBestStandsReadyWhateverWasChosenLastTime()
    {
        var (weak, best) = (Own(2), Own(7, level: 30));
        Do("tap tabHeroes", "wait 0.7", "tap itemEquipWeapon", "wait 0.5");
        Tap("PopupChangeItem", weak);
        // The popup is left without equipping, so the weak choice must be forgotten when it opens
        // again.
        Do("key back", "wait 0.5", "tap itemEquipWeapon", "wait 0.5");
        Assert.Same(best, Scene.Single<ChangeItemUI>()!.itemCompare.curItem);
    }

    [Fact]
    public void OnlyAStrongerWeaponIsTheMainChoice()
    {
        var (weak, best) = (Own(2), Own(7, level: 30));
        Do("tap tabHeroes", "wait 0.7", "tap itemEquipWeapon", "wait 0.5");
        var popup = Scene.Single<ChangeItemUI>()!;
        Assert.Equal((popup.sprMain, popup.sprOther, popup.better), Look());
        Equipment.Wear(Hero(1), best);
        // Once the best weapon is worn, the weak one is no improvement, and the main look moves
        // from equipping to upgrading.
        Tap("PopupChangeItem", weak);
        Assert.Equal((popup.sprOther, popup.sprMain, popup.worse), Look());
        // At the highest level there is nothing to upgrade, so neither button has the main look.
        best.level = ItemStats.MaxLevel(best);
        Tap("PopupChangeItem", weak);
        Assert.Equal((popup.sprOther, popup.sprOther, popup.worse), Look());

        (Sprite?, Sprite?, Color) Look() =>
            (popup.btnEquip.Get<Image>()!.Sprite, popup.btnUpgrade.Get<Image>()!.Sprite, popup.itemCompare.lblCP.Tint);
    }

    /// <summary>A weapon's own power leaves out what it does to critical hits, among others.</summary>
    [Fact]
    public void NoWeaponThatIsCalledBetterMakesTheHeroWeaker()
    {
        foreach (var weapon in Game.lisItemWeaponModel.listItemModel.Where(weapon => weapon.itemID < 1000).ToList())
        {
            Own(weapon.itemID);
            long before = Power;
            // The bag grows with each round. No stronger item means no recommendation to test, so
            // the weapon is passed over.
            if (GameItemManager.GetInstance().GetStrongestItem(Hero(1), ItemType.Weapon) is not { } better) continue;
            Assert.True(Equipment.Wear(Hero(1), better));
            // Equal power fails too: a weapon called stronger has to raise the hero's total.
            Assert.True(Power > before, $"{better.name}: {before}, then {Power}");
        }
    }

    // The weaker one is the older.
    [Theory, InlineData(201, 203), InlineData(401, 412)]
    public void ArmourAndArtifactsCountByWhatTheyDoForTheHero(int weaker, int stronger)
    {
        var (first, second) = (Own(weaker), Own(stronger));
        // The list starts with the stronger item, and the automatic choice has to agree with it.
        Assert.Equal([second, first], new ListItemUIController { itemType = first.itemType }.GetListItem());
        Do("tap tabHeroes", "wait 0.7", "tap btnAutoEquip");
        Assert.Same(second, Equipment.WornBy(Hero(1), first.itemType));
    }

    [Fact]
    public void EveryArmourAndArtifactHasSomePower()
    {
        var scale = new ItemPower(Hero(1));
        Assert.All(Game.lisItemArmorModel.listItemModel.Concat(Game.lisItemArtifactModel.listItemModel),
            item => Assert.True(scale.Of(ItemStats.Preview(item, 20, 1)) > 0, item.name));
    }

    [Fact]
    public void TheBagButtonLeadsToTheItemsThoughTheChestsWereOpenLast()
    {
        // Leaving the tab at the chests makes them the view last used, which the explicit request
        // for items has to override.
        Do("tap tabCraft", "wait 0.7", "tap btnCase", "tap tabHeroes", "wait 0.7");
        HeroHomeTab.instance!.ShowArmory(cases: false);
        Do("wait 0.7", "expect btnSort");
    }
}
