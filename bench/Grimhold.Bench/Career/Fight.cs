namespace Grimhold.Bench;

/// <summary>
/// A battle as a career plays it: skills as soon as they are worth it, battle items that are in the bag when the wall suffers, and
/// every bird is caught. He buys no items, for the next level is worth more.
/// </summary>
/// <param name="Wall">What is left of it, from 0 to 1.</param>
sealed record Fight(GameStatus Status, double Seconds, int Stars, double Wall)
{
    const double Longest = 600, Suffers = 0.7, Thinks = 0.5;

    public bool IsWon => Status == GameStatus.Win;

    /// <param name="blood">None: as the data has it.</param>
    public static Fight Play(StagePlace stage, double? blood = null)
    {
        var (status, seconds) = Begin(stage, blood, _ =>
        {
            Campaign.UseSkills();
            if (WallNow < Suffers) UseItems();
            foreach (var bird in Scene.All<BirdSupplyUI>()) bird.CollectPrize();
        });
        return new(status, seconds, status == GameStatus.Win ? Scene.Single<PopupWinController>()!.numbStar : 0, WallNow);
    }

    /// <summary>Brings, takes and counts nothing: it ends before its win is paid, and a defeat's coins go back.</summary>
    public static Fight Try(StagePlace stage, double blood)
    {
        var (coins, statistics) = (Player.money, Save._gameStatsDBModel!);
        var (kills, bosses, killsToday, bossesToday) = (statistics.enemyKill, statistics.bossKill, statistics.todayenemyKill, statistics.todayBossKill);
        bool isWon = false;
        var (_, seconds) = Begin(stage, blood, battle =>
        {
            Campaign.UseSkills();
            if (battle is not { _isSlowMotion: true, gameStatus: GameStatus.Play }) return;
            isWon = true;
            battle.gameStatus = GameStatus.GameOver;
        });
        Player.money = coins;
        (statistics.enemyKill, statistics.bossKill, statistics.todayenemyKill, statistics.todayBossKill) = (kills, bosses, killsToday, bossesToday);
        return new(isWon ? GameStatus.Win : GameStatus.GameOver, seconds, 0, isWon ? WallNow : 0);
    }

    static double WallNow => CastleIngameController.instance is { blood: > 0 } castle ? Math.Clamp(castle.curBlood / castle.blood, 0, 1) : 1;

    static (GameStatus Status, double Seconds) Begin(StagePlace stage, double? blood, Action<GamePlayController> think)
    {
        var layout = MapManager.GetInstance().GetLevel(stage.Entry!)!;
        if (blood is { } factor) layout.levelBloodFactor = (float)factor;
        Game.gamePlayType = GamePlayType.Campain;
        (Game.curLevelSelect, Game.levelSelect) = (stage.Entry, layout);
        double thought = 0;
        return Campaign.Play(Scenes.Switch(Game.GetGameplaySceneName())!, Longest, battle =>
        {
            if (battle.timePlay - thought < Thinks && !battle._isSlowMotion) return;
            thought = battle.timePlay;
            think(battle);
        });
    }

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
        World.Now.Frame(Campaign.Frame);
        World.Now.EndFrame();
    }
}
