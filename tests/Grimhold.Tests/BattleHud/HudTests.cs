/*
 * Checks the moving parts of the battle HUD: damage numbers, boost icons, wave banners and the
 * progress bar. FightNobody starts a battle and sets it idle, so that only what a test triggers
 * shows up. The tests then call the parts directly and let time pass with Play, whose lengths are
 * chosen to fall just before or after a step of an animation.
 */
namespace Grimhold.Tests;

public class HudTests : BattleTest
{
    static BattleHud Hud => BattleHud.instance!;

    /// <summary>Begins a battle in which nobody comes and nothing happens by itself.</summary>
    void FightNobody()
    {
        Fight("1 4");
        Battle.gameStatus = GameStatus.Idle;
    }

    [Fact]
    public void DamageNumbersAreUsedAgainAndMakeNoGarbage()
    {
        FightNobody();
        Battle.ShowTextDamage(1234, true, Vector2.Zero);
        var text = Scene.Single<TextDamage>()!;
        Assert.Equal(("1.23K!", TextLook.Gold), (text._txtNumber.Text, text._txtNumber.Look));
        Play(0.9);
        Assert.False(text.Node.IsActive);
        Battle.ShowTextDamage(0.9, false, Vector2.Zero);
        Assert.True(text.Node.IsActive);
        // The same text has faded out before, so its full opacity must be restored when it is
        // shown again.
        Assert.Equal(("0", 255), (text._txtNumber.Text, text._txtNumber.Tint.A));

        long garbage = 0;
        // The first round may allocate while it creates enough texts for 50 at once. Its result is
        // overwritten, and only the second round counts.
        for (int round = 0; round < 2; round++)
        {
            Play(0.9);
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 50; i++) Battle.ShowTextDamage(1000 + i, i % 5 == 0, Vector2.Zero);
            garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal(0, garbage);
    }

    [Fact]
    public void NoDamageNumberPopsUpWhereAnotherHasRisen()
    {
        FightNobody();
        var places = Battle.numberPlaces;
        Assert.True(places.TryTake(Vector2.Zero));
        Battle.ShowTextDamage(5, false, Vector2.Zero);
        var text = Scene.Single<TextDamage>()!;
        var popped = text.Node.WorldPosition;
        Assert.False(places.TryTake(Vector2.Zero));
        Play(0.6);
        // The number was asked for at zero, so the way it has risen since is also the place that
        // it holds now.
        var risen = text.Node.WorldPosition - popped;
        Assert.False(places.TryTake(risen));
        Assert.True(places.TryTake(risen + 2 * Vector2.UnitX));
        Play(0.3);
        Assert.False(text.Node.IsActive);
        Assert.True(places.TryTake(risen));
    }

    [Fact]
    public void ABoostShowsOnceAndLeavesWhenItIsOver()
    {
        FightNobody();
        var bar = Hud._buffController!;
        int Icons() => Scene.All<BuffInfoUI>().Count;
        var hero = Game.GetMainHeroWithId(2)!;
        var skill = new SkillModel { skillID = 2, Kind = SkillKind.Active, duaration = 10 };
        bar.AddBuff(skill, hero);
        Play(3);
        bar.AddBuff(skill, hero);
        bar.AddBuff(new() { skillID = 3, Kind = SkillKind.Passive }, hero);
        Assert.Equal(2, Icons());
        Play(0.3);
        // After 3.3 of 10 seconds 6.7 are left, shown as 6. Had the second AddBuff started the
        // time anew, it would show 9.
        Assert.Equal("6", Scene.All<BuffInfoUI>()[0].lblTime.Text);
        Play(7);
        Assert.Equal(1, Icons());
        bar.AddBuff(skill, hero);
        Assert.Equal(2, Icons());
    }

    [Fact]
    public void ANewWaveTakesThePlaceOfTheOldBanner()
    {
        FightNobody();
        var banners = Hud._panelWaveStep!;
        banners.ShowWave(2, 10);
        Play(0.3);
        banners.ShowWave(10, 10);
        Assert.Equal((Texts.Get("final_wave"), 0), (banners._txtWave.Text, banners._imgWaveFrame.Alpha));
        // Counted from the second call. If the first banner's animation still ran, it would
        // disturb the new one's fading in and out.
        Play(1.4);
        Assert.Equal(1, banners._imgWaveFrame.Alpha);
        Play(1);
        Assert.False(banners._imgWaveFrame.Node.IsOn);
    }

    [Fact]
    public void TheBarHasAMarkForEachWaveAndShowsWhoLeads()
    {
        FightNobody();
        var bar = Hud._waveProgressBar!;
        var level = Waves.currentLevel!;
        level.listWaveLevel = [.. Enumerable.Range(1, 4)
            .Select(i => new WaveModel { delayTime = 5, listEnemy = [.. Enumerable.Range(0, i).Select(_ => new EnemyWaveModel())] })];
        level.levelWaveDelay = 0;
        level.listWaveLevel[2].listEnemy[0].isBoss = true;
        // Must follow the changes to the waves, since the marks are placed from them.
        bar.SetUp();
        float length = bar._bgTrans.Size.Y - bar._castleProgressHeight;
        // The waves have 1, 2, 3 and 4 enemies, 10 in all. A mark stands at the share that has
        // come by the end of its wave: 1/10, 3/10, 6/10 and 10/10.
        Assert.Equal([0.1f, 0.3f, 0.6f, 1f],
            bar._mileStoneTrans.Where(mark => mark.Node.IsOn).Select(mark => MathF.Round(-mark.Anchored.Y / length, 3)));
        Play(20); // half of 4 * 5 + 20 seconds
        Assert.Equal(0.5f, bar._progressFill._imgFill.Fill, 0.02f);
        var icons = bar._progressFill._pointer._imgIcons;
        bar.UpdateProgress(1, true, 1);
        Assert.Equal([true, false, false], icons.Select(icon => icon.IsOn));
        bar.UpdateProgress(1, true, 2);
        Play(2);
        Assert.Equal([false, true, false], icons.Select(icon => icon.IsOn));
    }
}
