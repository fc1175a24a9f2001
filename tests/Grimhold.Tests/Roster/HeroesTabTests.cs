/*
 * Drives the page through real pointer presses and, where the screen does not matter, through
 * direct calls to its methods. Open boots the game, starts a stage with the wanted heroes, sets
 * the coins and calls OpenTab, which loads the home scene and shows the tab. Loading runs over
 * several frames, so both step the game until it is done. The tests compare the live hero on the
 * page with his saved row, and restart where a change must last. After a restart the tab has to be
 * opened again before the page is used.
 */
namespace Grimhold.Tests;

/// <summary>Tests of the Heroes tab as the player finds it, with heroes 1, 2 and 5.</summary>
public class HeroesTabTests : AppTest
{
    /// <summary>
    /// The key is the hero's number, not his place in the bar. It throws for a hero whom the player
    /// does not own.
    /// </summary>
    static MainHeroesDBModel Row(int hero = 1) => Profile.listMainHeroesDB[hero];
    static HeroHomeTab Tab => HeroHomeTab.instance!;
    static HeroDetailUI Page => Tab.heroDetailUI;
    /// <summary>
    /// The live model that the page shows. It follows the selection, so after a tap in the bar it
    /// is another hero.
    /// </summary>
    static CharacterModel Hero => Page.curHero!;
    static T Popup<T>() where T : Component => Scene.Single<T>()!;

    /// <summary>Opens the tab with some heroes: "1:24:2" is hero 1 at level 24 and evolution 2.</summary>
    static void Open(string heroes = "1 2 5", double coins = 1e9)
    {
        GameHost.Boot();
        var load = StageCommand.Start($"4 1 {heroes}")!;
        while (!load.IsDone) Frame();
        Player.money = coins;
        // The coins are saved at once, so that a restart finds the sum that the test started with.
        Save.SavePlayerData();
        OpenTab();
    }

    static void OpenTab()
    {
        var load = Scenes.Switch("HomeScene2")!;
        while (!load.IsDone) Frame();
        // One frame passes in the new scene before its controller is asked for the tab.
        Frame();
        HomeController.instance!.ShowTab(GameTabbar.Tabbar.Heroes);
        Play(0.6);
    }

    static void Hold(Node button, double seconds)
    {
        Pointer.Press(Pointer.PixelOf(button));
        Play(seconds);
        // The release ends the buying. The frame after it lets the button notice, so that a later
        // tap starts afresh.
        Pointer.Release(Pointer.PixelOf(button));
        Frame();
    }

    static void Tap(Node node)
    {
        Pointer.Tap(node);
        Play(0.05);
    }

    // ---------------------------------------------------------------- levels

    [Fact]
    public void ALevelAddsWhatThePageSaysWithAllThatTheHeroWears()
    {
        Open("1:20 2 5");
        double before = Page.heroData.GetHeroDamage(), own = Hero.CurrentEvolution.levelUpModel.damage;
        // Read before the tap, because the label then moves on to the gain of the following level.
        var told = Page.values.lblDamageUpgrade.Text;
        Tap(Page.btnUpgradeGold.Node);
        double gain = Page.heroData.GetHeroDamage() - before;
        Assert.Equal(HeroValuesUI.Gain(gain), told);
        // The hero's own share is smaller than the whole gain, as what he wears multiplies it. A
        // page that showed only his share would fail above.
        Assert.True(gain > own);
    }

    /// <summary>
    /// The price grows by 7 % a level from the basis: at level 11 it is 100 × 1.07^10 = 196.7, cut
    /// to 196. The saving is taken before the cut, since 196.7 × 0.9 gives 177 but 196 × 0.9 would
    /// give 176.
    /// </summary>
    [Theory]
    [InlineData(1, 100, 0, 100)]
    [InlineData(11, 100, 0, 196)]
    [InlineData(100, 1000, 0, 810953)] // 1.07 in single precision; in double it would be 810949
    [InlineData(11, 100, 10, 177)] // research saves 10 %
    public void ALevelCosts(int level, int basis, float saved, double price)
    {
        GameHost.Boot();
        if (saved > 0)
            ReSearchSkillManager.GetInstance().listReSearchSkillModel
                .Add(new() { skillType = ReSearchSkillType.HeroCostUpgrade, percentUp = saved, curLevel = 1 });
        var hero = new CharacterModel { level = level, evolutionLevel = 1, evolutionList = [new() { goldLvUp = basis, maxLevel = 400 }] };
        Assert.Equal(price, HeroLevel.PriceOf(hero, level).Amount);
    }

    [Fact]
    public void ATapBuysOneLevelWhichOutlivesARestart()
    {
        Open("1:11", coins: 200);
        double damage = Page.heroData.GetHeroDamage();
        Tap(Widget("btnUpgradeGold"));
        // Level 11 costs 196 of the 200 coins, so 4 are left. The live hero and his saved row must
        // agree.
        Assert.Equal((12, 12, 4), (Hero.level, Row().level, Player.money));
        Assert.True(Page.heroData.GetHeroDamage() > damage);
        Restart();
        Assert.Equal((12, 12, 4), (Profile.GetMainHeroWithId(1)!.level, Row().level, Player.money));
    }

    [Fact]
    public void HeldForASecondItBuysNineLevels()
    {
        Open("1:1");
        Hold(Widget("btnUpgradeGold"), 1);
        Assert.Equal(10, Row().level);
        Player.money = 0;
        Hold(Widget("btnUpgradeGold"), 1);
        // Running out of coins while holding opens no popup. The tap below does, since it is a
        // clear wish to buy.
        Assert.Equal((10, ""), (Row().level, OpenPopups())); // it ends quietly
        Tap(Widget("btnUpgradeGold"));
        Assert.Equal((10, "PopupSystemsNoCoins"), (Row().level, OpenPopups()));
    }

    /// <summary>5 for each ten levels and 2 for each level have to be there, and stay.</summary>
    [Fact]
    public void GemsMayHaveToBeHeld()
    {
        Open("1:25");
        // Level 25 asks for 2 × 5 + 25 × 2 = 60 gems. With 59 the level is refused, with 60 it is
        // bought and the gems are still there.
        Hero.CurrentEvolution.gemLvUp = 2;
        Player.diamond = 59;
        Page.UpgradeHero();
        Assert.Equal((25, 59), (Row().level, Player.diamond));
        Player.diamond = 60;
        Page.UpgradeHero();
        Assert.Equal((26, 60), (Row().level, Player.diamond));
    }

    [Fact]
    public void AVipTokenBuysALevelWhateverItCosts()
    {
        Open("1:50", coins: 0);
        Tap(Widget("btnVip"));
        Assert.Equal(50, Row().level);
        // The refused tap has left a popup open, which must go before the button can be reached
        // again.
        Main.CloseCurrentPopup();
        Play(0.5);
        Player.goldenStar = 1;
        Tap(Widget("btnVip"));
        Assert.Equal((51, 0, 0), (Row().level, Player.goldenStar, Player.money));
    }

    // ---------------------------------------------------------------- stars

    /// <summary>The first evolution ends at level 60, the second takes 10 cards.</summary>
    [Fact]
    public void AtTheLastLevelAHeroGainsAStarForCards()
    {
        Open("1:60");
        Page.UpgradeHero();
        // At the end of an evolution no coins are taken, even when the upgrade is called directly.
        // The gold button is gone as well.
        Assert.Equal((60, 1e9), (Row().level, Player.money));
        Assert.Null(Scene.Find("btnUpgradeGold"));
        Main.CloseCurrentPopup();
        // Copies of an owned hero turn into cards. Thirteen come and the star takes ten, so three
        // remain.
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.MainHero, 1, 13), CurrencySource.Other);
        Play(0.5);
        Tap(Widget("btnEvolve"));
        // The star and the cards have to be saved before the show starts, or closing the game here
        // would lose them.
        Restart(); // in the midst of the celebration
        Assert.Equal((2, 60, 3), (Row().evolutionLevel, Row().level, ZombieSaveGameManager.instance.GetHeroCard(1)));
        OpenTab();
        Page.UpgradeHero();
        // The second evolution has a higher last level, so the upgrade that was refused at 60
        // works now.
        Assert.Equal(61, Row().level);
    }

    [Fact]
    public void TheCelebrationCanBeSkipped()
    {
        Open("1:60");
        ZombieSaveGameManager.instance.AddHeroCard(10, 1);
        Page.EvolutionAction();
        Play(1);
        var popup = Popup<ZombieEvolutionHeroUI>();
        // The close button is hidden while the show runs. A tap anywhere skips to the end and
        // brings it up.
        Assert.False(popup.btnClose.IsOn);
        Pointer.Tap(new Vector2(300, 300));
        Play(0.1);
        Tap(popup.btnClose);
        Play(0.5);
        Assert.Equal((false, 2), (popup.Node.IsActive, Tab.heroesController.curHero!.evolutionLevel));
        Assert.Equal(1, Save.GetCurrentEvovleQuest(QuestSequenceType.Complete, (int)QuestModel.DevEvolveQuestTarget.Heroes));
    }

    // ---------------------------------------------------------------- skills

    [Fact]
    public void ASkillIsRaisedForCoinsAndGems()
    {
        Open("1:5:2");
        Player.diamond = 5;
        Tap(Page.listHeroSkillUI.arrHeroSkillUI[1].Node); // 2000 coins and a gem a level
        Play(0.5);
        var popup = Popup<SkillDetailUI>();
        Tap(popup.btnUpgrade.Node);
        Tap(popup.btnUpgrade.Node);
        // The price grows with the level: 2000 coins and 1 gem, then 4000 and 2. That makes 6000
        // coins and 3 of the 5 gems.
        Assert.Equal((1e9 - 6000, 2, 3), (Player.money, Player.diamond, Row().skill2Level));
        Tap(popup.btnUpgrade.Node);
        // The third step would take 3 gems and only 2 are left. Coins are plentiful, so the gems
        // alone stop it.
        Assert.Equal((2, 3, "PopupSystemsNoGem"), (Player.diamond, Row().skill2Level, OpenPopups()));
        Restart();
        Assert.Equal(3, Profile.GetMainHeroWithId(1)!.skillList[1].level);
    }

    [Fact]
    public void WhatAHeroHasNotLearntIsOnlyExplained()
    {
        Open("1:5:1");
        Tap(Page.listHeroSkillUI.arrHeroSkillUI[1].Node);
        Assert.True(Page.listHeroSkillUI.popupSkill.Node.IsOn);
        Assert.Equal("Opens at 2 stars.", Page.listHeroSkillUI.popupSkill.lblRequest.Text);
        // A press beside the note closes it. No upgrade popup is involved, as the second skill
        // opens only with the second star.
        Do("press 540 300");
        Assert.False(Page.listHeroSkillUI.popupSkill.Node.IsOn);
    }

    /// <summary>Their gems are only looked at. Two of a kind learn apart, and no skill grows beyond its end.</summary>
    [Fact]
    public void AlliesLearnForCoins()
    {
        Open();
        // Two separate grants make two allies of the same kind, each with skills of his own.
        foreach (int _ in new[] { 1, 2 })
            GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.AllyHero, 1, 1, 1), CurrencySource.Other);
        var (one, other) = (Profile.listSupportCharacter.listCharacters[0], Profile.listSupportCharacter.listCharacters[1]);
        var popup = GamePopupController.instance!.Open<SkillDetailUI>("PopupSkillDetail")!;
        popup.SetSkillDetail(one.skillList[0], one, null);
        // A gem price is set by hand to show that it has to be owned but is not taken: the 100
        // gems stay.
        one.skillList[0].gemUpgrade = 1;
        Player.diamond = 100;
        popup.UpgradeSkill();
        Assert.Equal((1e9 - 1000, 100, 2, 1), (Player.money, Player.diamond, one.skillList[0].level, other.skillList[0].level));
        // More tries than the 18 steps from level 2 to 20, with coins enough for them, so only the
        // skill's last level can end the climb.
        for (int i = 0; i < 30; i++) popup.UpgradeSkill();
        Frame();
        Restart();
        Assert.Equal([20, 1], Profile.listSupportCharacter.listCharacters.Select(ally => ally.skillList[0].level));
    }

    // ---------------------------------------------------------------- who

    [Fact]
    public void TheBarShowsWhoIsThereAndThenWhoIsToCome()
    {
        Open();
        var bar = ListHeroesController.Instance!.heroSmallIcons;
        // The owned heroes 1, 2 and 5 lead, and the others follow by number.
        Assert.Equal([1, 2, 5, 3, 4, 6, 7, 8, 9, 10, 11], bar.Select(cell => cell.curHero!.charID));
        Tap(bar[3].Node);
        Assert.Equal((3, "Joins you after stage 20."), (Hero.charID, Page.lblJoins.Text));
        // Neither an upgrade nor an item may reach a hero who has not joined. No coins go, and no
        // row is made for him.
        Page.UpgradeHero();
        Assert.False(Tab.EquipItem(Profile.listItemWeapontModel.listItemModel[0]));
        Assert.Equal((1e9, false), (Player.money, Profile.listMainHeroesDB.ContainsKey(3)));
    }

    /// <summary>Who is to come is shown, and counted, with the weapon that he would bring; it is nobody's.</summary>
    [Theory]
    [InlineData(5, 8, 10)] // his pack's
    [InlineData(10, 1, 1)] // there is no pack
    public void WhoIsToComeHoldsAWeaponAlready(int hero, int weapon, int level)
    {
        Open("1 2");
        int items = Profile.listAllItemsDB.Count;
        // The same hero without anything in his hands, as the measure for what the shown weapon
        // adds.
        var bare = new HeroData();
        bare.SetHeroModel(Game.GetMainHeroWithId(hero)!);
        var list = ListHeroesController.Instance!;
        list.OnSelectHero(list.heroSmallIcons.Find(cell => cell.curHero!.charID == hero)!);
        var place = Tab.heroesController.itemEquipWeapon;
        Assert.Equal((weapon, level, false),
            (place.itemEquip!.itemID, place.itemEquip.level, Tab.heroesController.itemEquipArmor.Node.IsOn));
        Assert.True(Page.heroData.GetHeroDPS() > 2 * bare.GetHeroDPS());
        Tap(place.Node);
        // The tap only explains the weapon. The number of items is unchanged, so showing it has
        // not put it among the player's things.
        Assert.Equal(("PopupRewardDetail", items), (OpenPopups(), Profile.listAllItemsDB.Count));
    }

    [Fact]
    public void OneHeroIsThePlayersFace()
    {
        Open();
        Tap(ListHeroesController.Instance!.heroSmallIcons[1].Node);
        Tap(Widget("btnUseState"));
        // The button goes dead once the shown hero is the main one, so he cannot be chosen twice.
        Assert.Equal((2, false), (Player.mainHero, Tab.heroesController.btnUseState.IsInteractable));
    }

    // ---------------------------------------------------------------- what they wear

    static ItemModel Add(int id, int level = 1) => Profile.AddNewItems(Game.GetItemWithId(id)!, 1, level)._itemModel!;

    [Fact]
    public void TheBestSpareThingsAreTakenAndNoEqualOnes()
    {
        Open("1:5:1:4 2:5:1:4"); // both with weapon 4 at level 5
        var old = Equipment.WornBy(Hero, ItemType.Weapon)!;
        // Equal to the weapon he wears, so taking it would be a pointless swap. The next assertion
        // expects the old one to stay.
        Add(4, 5);
        Add(202); // for Guards, as hero 1 is
        Add(204); // stronger, but for Rangers
        Tap(Widget("btnAutoEquip"));
        Assert.Equal((old, 202), (Equipment.WornBy(Hero, ItemType.Weapon), Equipment.WornBy(Hero, ItemType.Armor)?.itemID));
        var better = Add(4, 6);
        Tap(Widget("btnAutoEquip"));
        // Both sides of the bond change: the old weapon is free, and the new one names hero 1 as
        // its owner.
        Assert.Equal((better, 0, 1), (Equipment.WornBy(Hero, ItemType.Weapon), old.equip, better.heroQuipID));
        Restart();
        Assert.Equal(better.counterID, Row().itemWeapon);
        // The items are loaded anew after a restart, so they are found by counterID and not by the
        // objects held here.
        Assert.Equal([0, 1], new[] { old, better }.Select(item => Profile.GetItemModelWithCounter(item.counterID)!.equip));
    }

    [Fact]
    public void HeroesSwapWhatTheOtherWears()
    {
        Open("1:5:1:4 2:5:1:7");
        var (mine, hers) = (Equipment.WornBy(Hero, ItemType.Weapon)!, Equipment.WornBy(Profile.GetMainHeroWithId(2)!, ItemType.Weapon)!);
        Assert.True(Tab.EquipItem(hers));
        // Hero 1 takes the weapon of hero 2 and she gets his in return, so neither is left bare.
        // The heroes' rows and the items' owners must tell the same story.
        Assert.Equal((hers.counterID, mine.counterID, 1, 2), (Row(1).itemWeapon, Row(2).itemWeapon, hers.heroQuipID, mine.heroQuipID));
        Tab.UnEquipItem(hers);
        // Taking it off clears the hero's row as well as both marks on the item. A leftover in one
        // of them would make the item look worn.
        Assert.Equal((0, 0, 0), (Row(1).itemWeapon, hers.equip, hers.heroQuipID));
    }
}
