namespace Grimhold.Tests;

/// <summary>Base of tests on the home screen.</summary>
public abstract class HomeTest : AppTest
{
    protected static HomeController Home => HomeController.instance!;
    protected static GamePopupController Popups => GamePopupController.instance!;
    protected static CastleDBModel Squad => CastleManager.GetInstance().curCastleDBModel;

    /// <summary>
    /// Brings a player home who has won all stages up to this one, with so many stars. He has heroes 1 to 3, the first on the wall.
    /// </summary>
    protected static void GoHome(int zone, int stage, int stars = 3, int tutorial = 12)
    {
        GameHost.Boot();
        StageCommand.WinUpTo(new(zone, stage), stars);
        Player.Tutorial = tutorial;
        Property.SetInt("lesson.TutorialUnlockQuest", 1);
        for (int hero = 1; hero <= 3; hero++) GameItemManager.GetInstance().UnlockMainHero(hero, 1);
        Squad.mainHero1 = 1;
        Do("store lesson.TutorialUnlockShop 1", "store lesson.TutorialTreasure 1", "store lesson.TutorialChangeTeam 1",
            "store lesson.TutorialUnlockCannon 1", "store lesson.TutorialUnlockCastle 1");
        Enter();
    }

    protected static void Enter()
    {
        Do($"scene {GameDataManager.HomeScene}", "wait 2");
    }

    /// <summary>Presses a widget where a finger would.</summary>
    protected static void Tap(string name) => Tap(Widget(name));

    protected static void Tap(Node widget)
    {
        Pointer.Tap(widget);
        Play(0.6);
    }

    /// <summary>The home screen's own popups that are open, the uppermost last.</summary>
    protected static string OpenHere() =>
        string.Join(' ', Popups.Node.Children.Where(n => n.Get<PopupController>() is { IsOpen: true }).Select(n => n.Name));
}
