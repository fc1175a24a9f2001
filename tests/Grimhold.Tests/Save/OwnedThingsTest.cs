/*
 * Checks how items, heroes, allies, pets and recipes are kept and found again. Profile holds what
 * the player owns in memory, and Save takes rows that are written when the frame ends. Most tests
 * therefore change something, call Frame or StartAgain, and then look at the rows or the reloaded
 * lists. Begin has to come before Profile is used, as it starts the game and saves a player whose
 * Tutorial is 1.
 */
using SQLite;

namespace Grimhold.Tests;

public class OwnedThingsTest : SaveTest
{
    static readonly int[] weapons = [1, 2];

    static ItemModel Definition(int id) => Game.GetItemWithId(id)!;

    static void Begin()
    {
        Start();
        Profile._playerdata.Tutorial = 1;
        Profile.SavePlayerData();
    }

    [Fact]
    public void EveryCopyOfARankedItemKeepsItsRank()
    {
        Begin();
        var ranked = new ItemModel();
        // The rank is set on a copy, because definitions are shared; the last check makes sure
        // that the definition has kept its own.
        ranked.CopyFromOther(Definition(2));
        ranked.evolutionLevel = 3;
        Profile.AddNewItems(ranked);
        Profile.AddNewItems(ranked);
        Profile.AddNewItemsWithLevel(ranked, 7);
        Profile.AddNewItems(ranked, 1, 7);
        StartAgain();
        Assert.All(Profile.listAllItemsDB.Values, row => Assert.Equal((3, 3), (row.evolutionLevel, row._itemModel!.evolutionLevel)));
        Assert.Equal([1, 1, 7, 7], Profile.listItemWeapontModel.listItemModel.Select(item => item.level));
        Assert.NotEqual(3, Definition(2).evolutionLevel);
    }

    [Fact]
    public void ItemsAreSortedByKindAndClass()
    {
        Begin();
        Profile.AddNewItems(Definition(1));
        Profile.AddNewItems(Definition(201));
        Profile.AddNewItems(Definition(601), 20);
        // Runs twice: on the lists as adding has filled them, and on those that the next start
        // builds from the rows.
        void Check()
        {
            Assert.Equal([1], Profile.listItemWeapontModel.listItemModel.Select(item => item.itemID));
            Assert.Equal([201], Profile.listItemArmorModel.listItemModel.Select(item => item.itemID));
            var materials = Assert.Single(Profile.listItemMaterialModel.listItemModel);
            Assert.Equal((601, 20), (materials.itemID, materials.numb));
            // The list of all items leaves out materials, so 601 is missing here.
            Assert.Equal([1, 201], Profile.listItemAllModel.listItemModel.Select(item => item.itemID));
            Assert.Same(materials, Profile.GetItemModelWithID(601)!._itemModel);
        }
        Check();
        StartAgain();
        Check();
    }

    [Fact]
    public void LookUpsPreferLowLevelsAndThenFreeStacks()
    {
        void Own(params (int Level, int Equip)[] stacks)
        {
            // For each stack the key is made before the row, so the raised n serves as both: the
            // stacks are numbered 1, 2, 3 in the order given.
            int n = 0;
            Profile.listAllItemsDB = stacks.ToDictionary(_ => ++n,
                s => new ItemsDBModel { counterID = n, id = 5, numb = 1, level = s.Level, equip = s.Equip });
        }
        Begin();
        // At equal level the stack that nobody wears wins, which is number 2.
        Own((3, 1), (3, 0));
        Assert.Equal(2, Profile.GetItemModelWithID(5)!.counterID);
        // The level counts before being free: the worn stack of level 3 is preferred to the free
        // one of level 5.
        Own((3, 1), (5, 0));
        Assert.Equal(1, Profile.GetItemModelWithID(5)!.counterID);
        // For crafting the worn stack 3 is left out and the lower level comes first, hence 2
        // before 1. The newest is the one with the highest number, 3, and the next free number is
        // 4.
        Own((4, 0), (2, 0), (1, 1));
        Assert.Equal([2, 1], Profile.GetItemCraftWithID(5).Select(row => row.counterID));
        Assert.Equal(3, Profile.GetNewsestItemWithID(5)!.counterID);
        Assert.Equal(4, Profile.GetItemCounterID());
    }

    [Fact]
    public void ANewStackWithTheNumberOfADeletedOneIsNeitherWornNorDeletedWithIt()
    {
        Begin();
        var hero = new MainHeroesDBModel { charID = 1, level = 1, evolutionLevel = 1 };
        Profile.listMainHeroesDB[1] = hero;
        var old = Profile.AddNewItems(Definition(1), 1);
        hero.EquipItem(old._itemModel, null);
        Assert.Equal(1, hero.itemWeapon);
        old.numb = 0;
        Profile.listAllItemsDB.Remove(old.counterID);
        // With the list empty again, this stack gets number 1, which the hero's slot still names.
        // Removing the old row afterwards must neither delete the new one nor leave the hero
        // wearing it.
        Profile.AddNewItems(Definition(2), 1);
        Save.RemoveItems(old);
        StartAgain();
        Assert.Equal(2, Assert.Single(Profile.listAllItemsDB.Values).id);
        Assert.Equal(0, Profile.listMainHeroesDB[1].itemWeapon);
    }

    [Fact]
    public void WhoWearsAnItemIsFoundAgainAtTheNextStart()
    {
        Begin();
        foreach (int id in weapons) Profile.AddNewItems(Definition(id));
        Save.SaveMainHeroes(new() { charID = 1, itemWeapon = 1, evolutionLevel = 1 });
        Save.SaveAllyHeroes(new() { indexHero = 4, charID = 1, itemWeapon = 1 });
        // The rows reach the tables at the end of the frame; without it the update below would
        // find none to change.
        Frame();
        // Spoils both rows behind the game's back. The next start must work out from the heroes
        // that item 1 is worn and item 2 is not, and raise the number of both from 0 to 1.
        Db.Execute("update ItemsDBModel set equip = 1, numb = 0");
        StartAgain();
        // The main hero and the ally both name item 1, so it is listed twice.
        Assert.Equal([1, 1], Save.listItemEquip);
        Assert.Equal([(1, 1), (0, 1)], Profile.listAllItemsDB.Values.Select(row => (row.equip, row.numb)));
        Assert.Equal(1, Profile.listItemWeapontModel.listItemModel[0].heroQuipID);
        Assert.Equal(1, Profile.listAllyHeroesDB[4].evolutionLevel);
    }

    [Fact]
    public void AlliesWithoutANumberGetFreeOnesAndNoneIsLost()
    {
        using (var old = new SQLiteConnection(SavePath))
        {
            old.Execute("create table AllyHeroesDBModel (indexHero integer, charID integer)"); // as old saves have it: no key
            foreach (var (index, kind) in new[] { (0, 6), (1, 7), (0, 8), (1, 9) })
                old.Execute("insert into AllyHeroesDBModel values (?, ?)", index, kind);
        }
        var allies = Save.GetListAllyHeroes();
        // The first ally with number 1 keeps it. Those with 0 or a number already taken get the
        // next free ones in the order of their rows: 2, 3 and 4.
        Assert.Equal([(2, 6), (1, 7), (3, 8), (4, 9)], allies.Select(ally => (ally.Key, ally.Value.charID)));
        Assert.Equal(4, Save.GetNumbAlliesEpic());
        Frame();
        World.Restart();
        // The same numbers after opening the save anew show that they were written and not just
        // given out in memory.
        Assert.Equal(allies.Keys.Order(), Save.GetListAllyHeroes().Keys);
    }

    [Fact]
    public void AnAllyThatIsUsedUpGoesEvenIfAnItemOfItsIsMissing()
    {
        Begin();
        var weapon = Profile.AddNewItems(Definition(1), 1);
        // No item has the number 99. Removing the ally must pass over it and still free the
        // armour, whose equip goes back to 0.
        var ally = new AllyHeroesDBModel { indexHero = 1, charID = 1, itemWeapon = 99, itemArmor = weapon.counterID };
        Save.SaveAllyHeroes(ally);
        weapon.equip = 1;
        Frame();
        Save.RemoveAllyHeroes(ally, null);
        Frame();
        Assert.Empty(Db.Table<AllyHeroesDBModel>());
        Assert.Equal(0, Assert.Single(Db.Table<ItemsDBModel>()).equip);
    }

    [Fact]
    public void ARowIsSavedAsItIsWhenTheFrameEnds()
    {
        Begin();
        var hero = new MainHeroesDBModel { charID = 3, level = 1 };
        Save.SaveMainHeroes(hero);
        // The save holds on to the row itself and not to a copy, so a change made after the call
        // but before the frame's end is written too.
        hero.level = 2;
        Assert.Empty(Db.Table<MainHeroesDBModel>());
        Frame();
        Assert.Equal(2, Assert.Single(Db.Table<MainHeroesDBModel>()).level);
    }

    [Fact]
    public void SingleColumnsOfThePlayerAreWrittenByName()
    {
        Begin();
        // Begin has already queued the player's row, so this value goes with it at the frame's
        // end.
        Profile._playerdata.scrap = 5;
        Frame();
        // The apostrophe must arrive as part of the name and not end a text in the statement.
        Save.SavePlayerData(new Dictionary<string, object> { ["money"] = 7.5, ["name"] = "Ann'a" });
        Frame();
        var stored = Save.GetSavePlayerDataModel();
        Assert.Equal((7.5, "Ann'a", 5), (stored.money, stored.name, stored.scrap));

        ExpectError("has no column");
        // One unknown column spoils the whole call: money, though valid, stays at 7.5.
        Save.SavePlayerData(new Dictionary<string, object> { ["money"] = 1.5, ["money\" = 0 --"] = 1 });
        Frame();
        Assert.Equal(7.5, Save.GetSavePlayerDataModel().money);
        // Null is refused at the call itself and not when the frame ends.
        Assert.Throws<ArgumentNullException>("_data", () => Save.SavePlayerData(null!));
    }

    [Fact]
    public void LevelsReachTheRowsButNotTheKindsOfAllies()
    {
        Begin();
        GameItemManager.GetInstance().UnlockMainHero(2, 1);
        Profile.GetMainHeroWithId(2)!.level = 12;
        Profile.UpdateMainHero(Profile.GetMainHeroWithId(2)!);
        Save.SaveAllyHeroes(new() { indexHero = 4, charID = 3, level = 9, skillLevel = "5" });
        Frame();
        Save.UpdateAllyData();
        Assert.Equal((12, 9), (Save.GetListMainHeroes()[2].level, Profile.listAllyHeroesDB[4].level));

        // An ally of kind 3 is already there with level 9; the new one must not take over that
        // level.
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.AllyHero, 3, 1), CurrencySource.Other);
        Assert.Equal(1, Profile.listSupportCharacter.listCharacters[^1].level); // who comes now begins anew
    }

    [Fact]
    public void ARecipeIsDeletedAtOnce()
    {
        Begin();
        foreach (int id in new[] { 3, 4 }) Save.SaveCraft(new() { id = id, craftID = id, craftNumb = 1 });
        Frame();
        // Read back without a Frame in between, so the deletion can't wait for the frame's end.
        // The id 99 belongs to no recipe and changes nothing.
        Save.RemoveCraft(new() { id = 3 });
        Save.RemoveCraft(new() { id = 99 });
        Assert.Equal(4, Assert.Single(Save.GetListCraft()!).craftID);
    }

    [Fact]
    public void OldHeroLevelsArePaidForOnce()
    {
        Begin();
        Save.SaveMainHeroes(new() { charID = 1, level = 25, evolutionLevel = 2 });
        Save.SaveMainHeroes(new() { charID = 2, level = 9, evolutionLevel = 1 });
        // A new player has 1 here; 0 makes the next start pay for the hero levels. The second
        // start must leave the 750 as they are.
        Profile._playerdata.fixBug = 0;
        Profile._playerdata.diamond = 0;
        Profile.SavePlayerData();
        Frame();
        StartAgain();
        Assert.Equal(750, Profile._playerdata.diamond);
        StartAgain();
        Assert.Equal(750, Profile._playerdata.diamond);
    }

    public static readonly TheoryData<ILearnsSkills> Learners = [new MainHeroesDBModel { charID = 1 }, new PetDBModel()];

    [Theory, MemberData(nameof(Learners), DisableDiscoveryEnumeration = true)]
    public void SkillLevelsGoBetweenTheRowAndItsOwner(ILearnsSkills row)
    {
        // The slots follow the place in the list and not the id: skill 9 stands third and belongs
        // to skill3Level.
        var hero = new CharacterModel { skillList = [new() { skillID = 1 }, new() { skillID = 2 }, new() { skillID = 9 }] };
        row.skill3Level = 5;
        // Levels not yet set become 1, while the 5 is kept.
        row.SetListSkill(hero);
        Assert.Equal((1, 1, 5), (row.skill1Level, row.skill2Level, row.skill3Level));
        row.skill2Level = 4;
        row.GetListSkill(hero);
        Assert.Equal(4, hero.skillList[1].level);
        hero.skillList[1].level = 6;
        // Takes no hero: the row remembers the one it was given before and reads the level 6 from
        // it.
        row.SaveListSkill();
        Assert.Equal(6, row.skill2Level);
    }

    public static readonly TheoryData<IWearsItems> Wearers =
        [new MainHeroesDBModel { charID = 3 }, new AllyHeroesDBModel { indexHero = 3 }, new PetDBModel()];

    [Theory, MemberData(nameof(Wearers), DisableDiscoveryEnumeration = true)]
    public void ItemsGoIntoTheSlotsOfTheirKind(IWearsItems row)
    {
        Begin();
        ItemModel weapon = new() { itemType = ItemType.Weapon, counterID = 7 },
            armour = new() { itemType = ItemType.Armor, counterID = 12 };
        row.EquipItem(weapon, null);
        // The second argument is the item worn before. Though it is a weapon here, the weapon's
        // slot keeps its 7.
        row.EquipItem(armour, weapon);
        // A material has no slot, so taking it off changes nothing.
        row.UnEquipItem(new() { itemType = ItemType.Material });
        Assert.Equal((7, 12, 0), (row.itemWeapon, row.itemArmor, row.itemArtifact));
        row.UnEquipItem(weapon);
        Assert.Equal((0, 12), (row.itemWeapon, row.itemArmor));
    }
}
