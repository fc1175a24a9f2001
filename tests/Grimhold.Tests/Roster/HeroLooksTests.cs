/*
 * Checks pictures and labels rather than numbers: figures, rank icons, empty slots, the perk line
 * and the showcase. Each test sets up a save by script and opens the page. It then reads the live
 * components through the tab's and the list's static instances, mostly comparing what is shown
 * before and after one change.
 */
namespace Grimhold.Tests;

/// <summary>Tests of how heroes are shown at home.</summary>
public class HeroLooksTests : GameTest
{
    [Fact]
    public void OnHisPageAHeroFacesThePlayerAndHisIconFollowsHisRank()
    {
        Do("progress 4 1 1:60");
        // More cards than the evolution needs, so that only the level, already at its end of 60,
        // could stand in the way.
        ZombieSaveGameManager.instance.AddHeroCard(500, 1);
        Do("tap \"Heroes\"", "wait 0.6", "expect lblItemType Guard", "expect not reSearchSKillObj");
        Assert.Equal("characters/hero_bram_gatewright_front", HeroHomeTab.instance!.heroesController.heroUI.heroFigure.Look);
        // The same icon is kept and read again later. It has to change in place, without the list
        // being opened anew.
        var icon = ListHeroesController.Instance!.heroSmallIcons[0].bgRank;
        var before = icon.Sprite;
        // The press cuts the celebration short, so that its close button can be tapped.
        Do("tap btnEvolve", "wait 0.5", "press 540 900", "wait 0.1", "tap PopupEvolution/btnClose", "wait 0.5");
        Assert.NotEqual(before, icon.Sprite);
    }

    [Fact]
    public void AnEmptySlotShowsWhatTheHerosClassCouldWear()
    {
        Do("progress 4 1 1 3", "tap \"Heroes\"", "wait 0.6");
        var (heroes, slot) = (ListHeroesController.Instance!, HeroHomeTab.instance!.heroesController.itemEquipArmor);
        var guards = slot.imgEmpty.Sprite;
        // The second icon is hero 3. His class wears other armor than a Guard, so the slot stays
        // empty but has to change its picture.
        heroes.OnSelectHero(heroes.heroSmallIcons[1]);
        Assert.True(slot.imgEmpty.Node.IsActive);
        Assert.NotEqual(guards, slot.imgEmpty.Sprite);
    }

    [Fact]
    public void ThePageTellsOfThePerkThatRaisesDamage()
    {
        Do("progress 5 1");
        var perk = Definitions.Get<ReSearchSkillAssetData>().listReSearchSkill.Find(one => one.skillType == ReSearchSkillType.BaseDamage)!;
        ZombieSaveGameManager.instance.AddReSearchSkill(perk, 3);
        Do("tap \"Heroes\"", "wait 0.6", $"expect lblSkillName {Texts.Get(perk.name)} - Level 3");
        // The first level gives the basic percentage and each further one adds the upgrade, so
        // level 3 is the base plus two upgrades.
        Assert.Contains($"{perk.percentUp + 2 * perk.percentUpUpgrade}%",
            HeroHomeTab.instance!.heroDetailUI.reSearchSKillObj.lblSkillDes.Text);
    }

    [Fact]
    public void TheShowcasePagesThroughTheSquadOrAllFromTheWeakestOn()
    {
        // Hero 3 has evolution 2 and hero 1 has evolution 1. Hero 2 comes later as a reward and is
        // not in the squad.
        Do("progress 4 1 3:1:2 1:1:1", "reward MainHero 2", "wait 3", "tap btnBack", "greet", "tap btnShowcase", "wait 0.5");
        var showcase = Scene.Single<HomeListHeroUI>()!;
        Assert.Equal([3, 1], showcase.listCharacters.Select(hero => hero.charID));
        Do("tap btnNext", "expect heroUI1/lblName Bram Gatewright", "tap btnAll");
        // The squad keeps its own order, while the full list goes by strength and therefore ends
        // with hero 3.
        Assert.Equal([2, 1, 3], showcase.listCharacters.Select(hero => hero.charID));
    }
}
