using System.Globalization;

namespace Grimhold;

/// <summary>
/// The player's bests, as the boards of the linked account have them. A value counts as sent once the server has said so.
/// </summary>
public sealed class TopUserManager : Store<TopUserManager>
{
    sealed class NewAccount : AccountChange
    {
        public override void Run() => GetInstance().ForgetBests();
        public override void OnAccepted() => GetInstance().ForgetBests();
    }

    const string LevelKey = "topLevel", StarKey = "topStar", PowerKey = "topCombatPower";

    readonly List<ServerCall> posts = [];

    public int topLevel => Prefs.GetInt(LevelKey);
    public int topStar => Prefs.GetInt(StarKey);
    public long topCombatPower => long.TryParse(Prefs.GetText(PowerKey), CultureInfo.InvariantCulture, out long power) ? power : 0;

    /// <summary>Tells whether values are on their way: a board that is fetched now could lack the newest.</summary>
    public bool IsSending => posts.Exists(post => !post.IsDone);

    public void ForgetBests()
    {
        foreach (var key in new[] { LevelKey, StarKey, PowerKey }) Prefs.Delete(key);
        Prefs.Save();
    }

    /// <summary>Sends all values, also what was reached before the link, or could not be sent then.</summary>
    public void CheckAll()
    {
        CheckTopLevel(Player.stageID, Player.zoneID);
        CheckTopStar();
        CheckTopCP(LineUp.Power);
    }

    public void CheckTopLevel(int stageID, int zoneID)
    {
        int level = new StagePlace(zoneID, stageID).Index;
        if (level > topLevel) Send(TopUserType.Level, level, () => Prefs.SetInt(LevelKey, Math.Max(topLevel, level)));
    }

    public void CheckTopStar()
    {
        int total = GameStageManager.GetInstance().GetTotalStar();
        if (total >= topStar) Send(TopUserType.Star, total, () => Prefs.SetInt(StarKey, Math.Max(topStar, total)));
    }

    public void CheckTopCP(long combatpower)
    {
        if (combatpower > topCombatPower)
            Send(TopUserType.CombatPower, combatpower,
                () => Prefs.SetText(PowerKey, Math.Max(topCombatPower, combatpower).ToString(CultureInfo.InvariantCulture)));
    }

    void Send(TopUserType board, long point, Action keep)
    {
        if (!SaveGameVelmoraManager.IsLinked) return;
        var account = SaveGameController.PlayerSave.UserId;
        posts.RemoveAll(post => post.IsDone);
        posts.Add(GameServer.Ask(SaveGameConfig.URL_POST_SCORE, userId => Request.SendTopUser(userId, (int)board, point)).Then(reply =>
        {
            if (reply is not { IsOk: true } || SaveGameController.PlayerSave.UserId != account) return;
            keep();
            Prefs.Save();
        }));
    }

    /// <summary>The praise for a hunted boss: better than so many percent.</summary>
    public string CheckTopOnWinBoss(BossHunterModel curBossHunter)
    {
        const string Figure = "<color=#00FFD4>", Red = "<color=red>", End = "</color>";
        int level = curBossHunter.curLevel;
        int value = curBossHunter.bossID switch { 21 => 5, 22 => 10, 23 => 20, 24 => 40, 29 => 30, _ => 0 } + level * (level < 7 ? 5 : 8);
        var percent = value >= 100 ? "99.99" : $"{value}";
        if (value >= 90 || value >= 80 && Rand.Range(1, 10) % 2 == 1) return Texts.Format("win_rank_6", Red, End, Figure, End, percent);
        return Texts.Format(value switch
        {
            < 50 => "win_rank_1",
            < 60 => "win_rank_2",
            < 70 => "win_rank_3",
            < 80 => "win_rank_4",
            _ => "win_rank_5"
        }, Figure, End, percent);
    }
}
