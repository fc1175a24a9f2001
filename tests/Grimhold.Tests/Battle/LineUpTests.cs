/*
 * Checks who stands on the wall in a battle and what heroes, allies and skills add to it. Fight
 * prepares heroes from its text, or uses the castle row that a test has changed before calling it
 * again, and the tests then read the slots and sums of the castle. The last two tests play the
 * opening battle, which has heroes of its own: it must leave the save alone, but afterwards the
 * player needs a hero and the first stage.
 */
namespace Grimhold.Tests;

public class LineUpTests : BattleTest
{
    [Fact]
    public void HeroesShareTheWallWhateverGapsTheRowHas()
    {
        // The first battle only provides the two heroes. The row is changed after it, and the
        // second battle builds the wall from that row.
        Fight("1 4 1:10 2:10"); // both are owned
        var row = CastleManager.GetInstance().curCastleDBModel;
        row.mainHero1 = 0;
        row.mainHero2 = 1;
        row.mainHero3 = 0;
        row.mainHero4 = 2;
        Fight("1 4");
        Assert.Equal([1, 2], Castle.listMainHero.Select(slot => slot._mainHeroController!.CurHero!.charID));
        var (left, right) = (Castle.listMainHero[0].Node, Castle.listMainHero[1].Node);
        // The two stand at equal distances from the middle, though their slots are the second and
        // the fourth.
        Assert.True(left.X < right.X && left.X == -right.X);
        Assert.Equal([false, true, false, true], Castle.heroSlots.Select(slot => slot.Node.IsOn));
        var stats = Castle.listMainHero.ConvertAll(slot => slot._mainHeroController!._heroData);
        // The health of each hero is cut to a whole number before adding; cutting the sum instead
        // could give more.
        Assert.Equal(stats.Sum(s => Math.Truncate(s.GetHeroBlood())), Castle.maxCastleBlood);
        Assert.Equal(stats.Sum(s => s.GetHeroDamage() * s.GetHeroAtkRate()), Castle.heroDPS);
    }

    [Fact]
    public void ALevelBoughtInBattleCountsForGunsToo()
    {
        Fight("3 9 1:10 cannon1:1");
        Play(5);
        var gun = Scene.All<TurretControl>().Single(gun => gun is { cannonID: 1, Node.IsActive: true });
        // Both are noted before the upgrade, since the damage of the gun has to grow by the same
        // factor as that of the squad.
        var (squad, ofGun) = (Castle.heroDPS, gun._heroDataModel.damage);
        Player.money = 1e6;
        BattleHud.instance!.listHeroInGame[0].UpgradeHero();
        Assert.True(Castle.heroDPS > squad);
        Assert.Equal(Castle.heroDPS / squad, gun._heroDataModel.damage / ofGun, 1e-9);
    }

    /// <summary>A reset save keeps such ids.</summary>
    [Fact]
    public void UnknownHeroesLeaveTheirPlaceToTheMainHero()
    {
        Fight("1 4");
        var row = CastleManager.GetInstance().curCastleDBModel;
        row.mainHero1 = 77;
        row.mainHero2 = 9;
        Player.Tutorial = 5;
        Fight("1 4");
        // Neither 77 nor 9 brings a hero to the wall, so the main hero stands there alone.
        Assert.Equal(Player.mainHero, Assert.Single(Castle.listMainHero)._mainHeroController!.CurHero!.charID);
    }

    [Fact]
    public void AlliesStandInTheirSlots()
    {
        // The allies fill the slots in the order in which they are named, not by their ids.
        Fight("5 1 1 2 3 ally2:7 ally1:3");
        Assert.Equal([2, 1, null, null], Castle.allySlots.Select(slot => slot.curHero?.charID));
    }

    [Fact]
    public void AnAllysSkillStrengthensEverybodyOnce()
    {
        Fight("5 1 1 2 3 ally4 ally9");
        Play(5);
        // A function, so that the same rates can be read before and after the skill: those of the
        // main heroes and that of the first ally.
        var rates = () => Castle.listMainHero.Select(slot => slot._mainHeroController!._heroDataModel.atkRate)
            .Append(Castle.allySlots[0].GetHeroDataModel()!.atkRate).ToArray();
        var before = rates();
        Castle.SkillBulfActiveFromAllies(new()
        {
            level = 1,
            Kind = SkillKind.Active,
            skillTypes = SkillType.BulfAll,
            targetType = SkillTarget.Hero,
            atkRate = 10,
            duaration = 8
        });
        // Ten percent once. If the skill were applied a second time, the factor would be at least
        // 1.2.
        Assert.All(rates().Zip(before), pair => Assert.Equal(pair.Second * 1.1f, pair.First, 1e-3f));
    }

    [Fact]
    public void ASkillMendsAndHardensTheWallForAWhile()
    {
        Fight("1 4");
        // At level 3 each growth counts twice: 5 + 2 * 1 health, 10 + 2 * 5 percent of the damage
        // and 20 + 2 * 2 armour. With 55 damage this mends 7 + 11 = 18.
        var skill = new SkillModel
        {
            level = 3,
            regainBulf = 5,
            lvUpRegainBulf = 1,
            regainBulfPercent = 10,
            lvUpRegainBulfPecent = 5,
            armorBulf = 20,
            lvUpArmorBulf = 2
        };
        Castle.UsedSkillSupport(skill, new() { damage = 55, duration = 3 });
        Assert.Equal((18, 24), (Castle.regainBuffSkill, Castle.armorBulf)); // 5 + 2, and the whole part of 20 % of 55
        Play(2);
        Castle.UsedSkillSupport(skill, new() { damage = 0, duration = 3 }); // replaces the first and begins anew
        // Four seconds after the first use its three would be over, so what is left comes from the
        // second. Without damage only the 7 remain.
        Play(2);
        Assert.Equal((7, 24), (Castle.regainBuffSkill, Castle.armorBulf));
        Play(1.1);
        Assert.Equal((0, 0), (Castle.regainBuffSkill, Castle.armorBulf));
    }

    [Fact]
    public void ACoinDropIsWorthTwoLevelsOfTheDearestHero()
    {
        Fight("1 4 1 2");
        foreach (var slot in Castle.listMainHero) slot._mainHeroController!.CurHero!.CurrentEvolution.goldLvUp = 60;
        Castle.listMainHero[0]._mainHeroController!.CurHero!.CurrentEvolution.goldLvUp = 100;
        // The dearest hero costs 100 now, and 107 more make the two levels. Those at 60 do not
        // count, and without heroes a fixed 10000 is given.
        Assert.Equal(207, Castle.GetHeroHelpCoinsUpgrade(), 1e-4);
        Castle.listMainHero.Clear();
        Assert.Equal(10000, Castle.GetHeroHelpCoinsUpgrade());
    }

    [Fact]
    public void TheOpeningBattleLeavesTheSaveAsItIs()
    {
        // Written out as text, because the objects may be changed in place and would then still
        // equal themselves.
        string Save() =>
            Json.Write(new
            {
                Profile._playerdata,
                Heroes = Profile.listMainHeroesDB.Values.ToList(),
                CastleManager.GetInstance().curCastleDBModel,
                CastleManager.GetInstance().curCastleModel.level
            });
        // Hero 3 also fights in the opening battle, there at level 35. Owning him shows whether
        // that borrowed strength gets into the save.
        GameItemManager.GetInstance().UnlockMainHero(3, 1);
        Frame();
        var before = Save();
        Fight("0 1");
        Assert.Equal([3, 12, 13, 14], Castle.listMainHero.Select(slot => slot._mainHeroController!.CurHero!.charID));
        Assert.Equal((35, 3, 30),
            (Castle.listMainHero[0]._mainHeroController!.CurHero is { } hero ? (hero.level, hero.evolutionLevel, hero.skillList[1].level)
                : default));
        Castle._imortalMode = true;
        Until(() =>
        {
            // Waves keep coming, so whoever has appeared is slain every hundred frames until the
            // battle is won.
            if (GameTime.Frame % 100 == 0) SlayAll();
            return Battle.gameStatus == GameStatus.Win;
        }, 300);
        Assert.Equal(before, Save());
        // The victory leaves neither stars nor a record of the stage.
        Assert.Equal(0, GameStageManager.GetInstance().GetTotalStar(0));
        Assert.Null(GameStageManager.GetInstance().GetGameStage(0, 1));
    }

    /// <summary>
    /// Whether it was won or skipped, seen to its end or closed during the last blow, the player has a hero and the first stage.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    [InlineData(false, true)]
    public void AfterTheOpeningBattleTheGateIsThePlayers(bool skipped, bool killed)
    {
        Assert.Empty(Profile.listMainHeroesDB);
        Player.Tutorial = 0;
        Game.curLevelSelect = null;
        Scenes.Switch("TutorialScene");
        Until(() => Scene.Single<Lesson>() is not null, 10);
        // The lessons would hold up the battle, so their controller is removed as soon as the
        // scene is there.
        Scene.Single<TutorialController>()!.Node.Destroy(); // without its lessons
        Until(() => EnemyWaveManager.Instance is { curWave: > 0 }, 10);
        if (skipped) Battle.SkipTutotorialScene();
        Until(() =>
        {
            if (!skipped && GameTime.Frame % 100 == 0) SlayAll();
            // To test a killed game the wait ends in the slow motion of the last blow, before any
            // popup. Otherwise it ends when the popup after the battle is open.
            return killed ? Battle._isSlowMotion : PopupManager.Instance.Top is not null;
        }, 300);
        if (killed) Restart();
        else Play(1.5); // the last enemy falls first
        Assert.Equal([1], Profile.listMainHeroesDB.Keys);
        // All four ways must lead to the same save, with hero 1 owned and in the first place on
        // the wall.
        Assert.Equal((1, 0, 1), (Player.Tutorial, Player.readyTutorial, CastleManager.GetInstance().curCastleDBModel.mainHero1));
        // After a restart the popup with its button is not there to be tapped.
        if (killed) return;
        Pointer.Tap(Scene.Find("btnGo")!);
        Until(() => Scenes.Current == GameDataManager.SplashScene, 5);
    }
}
