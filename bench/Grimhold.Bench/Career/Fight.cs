namespace Grimhold.Bench;

/// <summary>
/// A battle as a career plays it: skills as soon as they are worth it, battle items that are in the bag when the wall suffers, and
/// every bird is caught. He buys no items, for the next level is worth more.
/// </summary>
/// <param name="Left">Of the wall, from 0 to 1.</param>
sealed record Fight(GameStatus Status, double Seconds, int Stars, double Left)
{
    /// <summary>Half as many as on a screen, for they take half the time.</summary>
    const double Frame = 1 / 30.0;
    const double Longest = 600, Suffers = 0.7, Thinks = 0.5;

    public bool IsWon => Status == GameStatus.Win;

    public static Fight Play(StagePlace stage)
    {
        Game.gamePlayType = GamePlayType.Campain;
        (Game.curLevelSelect, Game.levelSelect) = (stage.Entry, MapManager.GetInstance().GetLevel(stage.Entry));
        double thought = 0;
        var (status, seconds) = Campaign.Play(Scenes.Switch(Game.GetGameplaySceneName())!, Longest, battle =>
        {
            if (battle.timePlay - thought < Thinks) return;
            thought = battle.timePlay;
            Campaign.UseSkills();
            if (Wall < Suffers) UseItems();
            foreach (var bird in Scene.All<BirdSupplyUI>()) bird.CollectPrize();
        }, Frame);
        return new(status, seconds, status == GameStatus.Win ? Scene.Single<PopupWinController>()!.numbStar : 0, Wall);
    }

    /// <summary>What is left of it, from 0 to 1.</summary>
    static double Wall => Castle is { blood: > 0 } castle ? Math.Clamp(castle.curBlood / castle.blood, 0, 1) : 1;

    /// <summary>One after the other: the next thought comes soon.</summary>
    static void UseItems()
    {
        foreach (var button in InGameSkillManager.GetInstance()?.listSkill ?? [])
            if (button is { canUsedSkill: true, isAirdrop: false, _skillItemDBModel.numb: > 0 } and not SkillGastankControl)
            {
                button.UsedSkill();
                return;
            }
    }

    public static void Settle(SceneLoad load)
    {
        while (!load.IsDone) Step();
        Step();
    }

    /// <summary>Whatever the habits have opened.</summary>
    public static void CloseAll()
    {
        const int Most = 600;
        for (int i = 0; i < Most && (PopupManager.Instance.CloseTop() || GamePopupController.instance?.CloseTop() == true); i++) Step();
    }

    static void Step()
    {
        World.Now.Frame(Frame);
        World.Now.EndFrame();
    }
}
