/*
 * Tests the lessons shown during a battle: when one is due, how it stops and releases the game's
 * time, and whether its texts fit their box. Fight starts a battle, then a test wins it or copies
 * a lesson template under the battle's HUD. The outcome is read from the player's tutorial step,
 * from GameTime.Scale and from Game.onTutorial.
 */
namespace Grimhold.Tests;

public class BattleLessonTests : BattleTest
{
    /// <summary>A strong wall never needs the lesson on battle items; the chain goes on without it.</summary>
    [Theory]
    [InlineData(2, 3, 4, 1)]
    [InlineData(5, 3, 5, 0)]
    [InlineData(9, 3, 9, 0)]
    public void TheThirdStageBringsTheFirstWeaponOnce(int tutorial, int stage, int then, int ready)
    {
        // Winning at step 2 leads to step 4 with a lesson ready and one more of item 5. From step
        // 5 or 9 the step stays, and nothing is ready or given.
        Fight($"1 {stage}");
        Player.Tutorial = tutorial;
        int weapons = Profile.listItemAllModel.listItemModel.Count(item => item.itemID == 5);
        GamePopupInGameController.instance!.ShowPopupWin();
        Assert.Equal((then, ready), (Player.Tutorial, Player.readyTutorial));
        // `ready` is also the number of weapons gained, 1 or 0.
        Assert.Equal(weapons + ready, Profile.listItemAllModel.listItemModel.Count(item => item.itemID == 5));
    }

    [Fact]
    public void TheBattleWaitsForTheLessonAndGoesOnWithThePress()
    {
        Fight("1 3");
        var lesson = Templates.Get<TutorialInGameStep2>("TutorialInGameTouch").Copy(BattleHud.instance!.Node);
        Frame();
        // Taken after the lesson's first frame, when the time must already stand still; five more
        // seconds may not change it.
        float before = Battle.timePlay;
        Play(5);
        Assert.Equal((0, before, true), (GameTime.Scale, Battle.timePlay, lesson.hand.Node.IsOn));
        // One press has to do both: end the lesson and reach the battle beneath, where it counts
        // as held down.
        Pointer.Press(Pointer.PixelOf(lesson.hand.Node));
        Play(1);
        Assert.True(lesson.IsGone && Battle.timePlay > before && InGameAreaClick.GetInstance()!.isHoldDown);
    }

    [Fact]
    public void WhoseSkillsUseThemselvesIsNotShownThem()
    {
        Fight("1 5 1:8");
        // Keeps the wall standing while the test waits for the lesson's condition to come true.
        Castle._imortalMode = true;
        var lesson = Templates.Get<TutorialUsedSkillHero>("TutorialUsedSkillHero");
        Until(() => lesson.CanBegin, 60);
        // Nothing else changes between the two looks at CanBegin, so its fall to false comes from
        // this switch.
        BattleSwitches.AutoSkill = true;
        Assert.False(lesson.CanBegin);
    }

    [Fact]
    public void TheBattleWaitsAlsoForALessonThatBeginsWhileAnotherFades()
    {
        Fight("1 3");
        var touch = Templates.Get<TutorialInGameStep2>("TutorialInGameTouch");
        var first = touch.Copy(BattleHud.instance!.Node);
        Play(1);
        first.Skip();
        // Short enough that the first lesson is still fading when the second begins. The end of
        // the first may then neither start the time again nor clear onTutorial.
        Play(0.1);
        touch.Copy(BattleHud.instance.Node);
        Play(1);
        Assert.Equal((true, 0, true), (first.IsGone, GameTime.Scale, Game.onTutorial));
    }

    /// <summary>They are measured in the speech box that shows them.</summary>
    [Fact]
    public void EveryLineFitsInEveryLanguage()
    {
        var label = Templates.Get("LessonFrame").Copy(Put<Canvas>().Node).GetAllBelow<Label>().Find(l => l.Node.Name == "lblChat")!;
        Frame();
        List<string> tooLong = [];
        foreach (var language in TextFiles.Folders.Keys)
        {
            Lang.setLanguage(language);
            foreach (var term in TextFiles.Table("English").Keys.Where(term => term.StartsWith("tutorial_") && term != "tutorial_done"))
            {
                label.Text = Texts.Get(term);
                // Text may shrink to 90% at the least, and its shrunk height may exceed the box by
                // 1. A height of 200 shrunk to 0.95 takes 190 and passes in a box of 189; shrunk
                // to 0.85 it fails in any box.
                if (label.ShrunkTo < 0.9f || label.Measure(label.Node.Box!.Size.X).Y * label.ShrunkTo > label.Node.Box.Size.Y + 1)
                    tooLong.Add($"{language}: {label.Text} {label.ShrunkTo}");
            }
        }
        // The language is static and has to be put back for later tests.
        Lang.setLanguage("English");
        Assert.Empty(tooLong);
    }
}
