/*
 * Follows a change of scenes from Main.goToScecen on: a cover comes, the scene is switched behind
 * it, and the cover goes. The constructor writes two good scenes and a broken one and starts in
 * One. The return value tells only whether a change has begun, so a failure while loading shows up
 * later, as an alert in the old scene.
 */
namespace Grimhold.Tests;

public class SceneChangeTests : AppTest
{
    public SceneChangeTests()
    {
        Add("scenes/One.xml", "<scene><node name=\"one\"/></scene>");
        Add("scenes/Two.xml", "<scene><node name=\"two\"/></scene>");
        Add("scenes/Broken.xml", "<scene>");
        Scenes.Switch("One");
        Frame();
    }

    static bool IsCovered => Scene.Single<CoverSceneController>() is not null;

    [Theory, InlineData(1), InlineData(0)] // out of a pause, too
    public void ChangesBehindACover(float timeScale)
    {
        GameTime.Scale = timeScale;
        Assert.True(Main.goToScecen("Two"));
        Assert.False(Main.goToScecen("One")); // one at a time
        // At 0.15 seconds the old scene is still there under the cover, at 0.35 the new one is,
        // and by 1.85 the cover is gone.
        Play(0.15);
        Assert.Equal(("One", true), (Scenes.Current, IsCovered));
        Play(0.2);
        Assert.Equal(("Two", true), (Scenes.Current, IsCovered));
        Play(1.5);
        Assert.False(IsCovered);
        Assert.True(Main.goToScecen("One"));
        Play(2);
        Assert.Equal("One", Scenes.Current);
    }

    [Theory, InlineData("Nowhere"), InlineData("Broken")]
    public void WhatCantBeLoadedLeavesTheOldSceneAndTellsThePlayer(string scene)
    {
        if (scene == "Broken") ExpectError("there is no scene");
        // A missing scene is refused at once. The broken one is accepted and fails only when it is
        // read.
        Assert.Equal(scene == "Broken", Main.goToScecen(scene));
        Play(1);
        Assert.Equal(("One", "PopupSystemsAlert", false), (Scenes.Current, OpenPopups(), IsCovered));
        Assert.NotNull(Scene.Find("one"));
        Assert.True(Main.goToScecen("Two"));
        Play(2);
        Assert.Equal(("Two", ""), (Scenes.Current, OpenPopups()));
    }

    [Fact]
    public void TheBackKeyWaitsUntilTheSceneIsThere()
    {
        Main.ShowPopupQuitGame();
        Main.ShowPopupConfirm("", "Sure?");
        Main.goToScecen("Two"); // closes the uppermost
        Play(0.3);
        PressBack();
        Assert.Equal("PopupSystemsQuitGame", OpenPopups());
        Play(2);
        PressBack();
        Assert.Equal("", OpenPopups());
    }
}
