namespace Grimhold;

/// <summary>
/// Decides which lesson is due when the player comes home. If there is none, the login gift may open, or the question how the
/// player likes the game.
/// </summary>
public sealed class TutorialManagerControl : Component
{
    const int GiftsFrom = 5, RatingFrom = 61;

    /// <summary>None outside of the home screen.</summary>
    public static TutorialManagerControl? instance => SingletonClass<TutorialManagerControl>.Announced;

    /// <summary>Templates.</summary>
    public TutorialEquipNewWeaponControl prefabsEquipsWeapon;
    public TutorialChangeTeamControl tutorialSquad;

    protected override void OnCreated() => SingletonClass<TutorialManagerControl>.Announced = this;

    public void CheckTutorial()
    {
        if (Player.readyTutorial == 1)
            switch (Player.Tutorial)
            {
                case 4:
                    GamePopupController.instance?.ClosePopup();
                    prefabsEquipsWeapon.Copy(Node);
                    return;
                case 5 or 6:
                    ShowEquipHero();
                    return;
                // Who has found it without a lesson needs none.
                case 8 when CannonManager.GetInstance().listCannonDBModel.Count > 0:
                case 9 when ReSearchSkillManager.GetInstance().listReSearchSkillModel.Count > 0:
                    Finish(Player.Tutorial + 1);
                    return;
                // Each waits until its screen is there and open.
                case 8 when Open("Cannons", "TutorialUnlockCannon"):
                case 9 when Open("Perks", "TutorialUnlockResearch"):
                    return;
            }
        int stage = StagePlace.Cleared.Index;
        if (stage < GiftsFrom) return;
        if (LoginDBAccess.GetLoginClaim()) ShowDailyGift();
        else if (stage >= RatingFrom && (Prefs.GetInt("isShowRating"), Prefs.GetInt("Show_later"), Prefs.GetInt("player_happy")) == (0, 0, 1)) MainController.GetInstance().ShowPopupRate();
    }

    bool Open(string feature, string lesson)
    {
        if (FeatureLockData.Of(feature).IsLocked || Templates.Find(lesson) is not { } template) return false;
        template.Copy(Node);
        return true;
    }

    /// <summary>The tutorial never goes back.</summary>
    public static void Finish(int step, bool isNextReady = false)
    {
        (Player.Tutorial, Player.readyTutorial) = (Math.Max(Player.Tutorial, step), isNextReady ? 1 : 0);
        Save.SavePlayerData();
    }

    // ---------------------------------------------------------------- the second hero

    /// <summary>Two can keep the gate from now on: in the popup of the next stage the player puts them side by side.</summary>
    void ShowEquipHero()
    {
        CheckHeroUnlock();
        Player.Tutorial = 6;
        StagePlace.Next.Open();
        tutorialSquad.Copy(Node);
    }

    static void CheckHeroUnlock()
    {
        if (Profile.listMainHeroesDB.Values.ToList() is [var only]) GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.MainHero, only.charID == 1 ? 2 : 1, 1), CurrencySource.Other);
    }

    // ---------------------------------------------------------------- the login gift

    /// <summary>Once after each start of the game.</summary>
    static void ShowDailyGift()
    {
        if (Prefs.GetInt("GameStartOver") != 1 || PopupManager.OpenKept("PopupSystemDailyGift") is null) return;
        Prefs.SetInt("GameStartOver", 0);
    }
}
