/*
 * Run checks the word and returns a function that does one round of work per call: it hurts the
 * enemies and tells whether the goal is reached. Until then it has to be called again.
 */
namespace Grimhold;

/// <summary>
/// Wins the stage in a script, for what follows a victory: it runs its course, with drops and stars, but nobody has to aim.
/// </summary>
sealed class WinCommand() : ScriptCommand("win",
    "[all | blow | leader]  the enemies fall as they come, until the stage is won; all: it drops all that it can; blow: until the last one "
    + "falls; leader: until their leader comes")
{
    const double Patience = 300;

    public override Func<bool> Run(string text)
    {
        if (text is not ("" or "all" or "blow" or "leader")) throw new FormatException("say win, win all, win blow or win leader");
        // Started at 40, it throws once the clock passes 340.
        double last = GameTime.Real + Patience;
        return () =>
        {
            if (GameTime.Real > last) throw new FormatException("the stage does not end");
            // Looked up on each call, since the level may not be set yet when the command starts.
            if (text == "all" && EnemyWaveManager.Instance.OrNull()?.currentLevel is { } level) DropAll(level);
            // Comes before the damage, so that the leader is met unhurt by this call.
            if (text == "leader" && BattleWaves.Running is { } waves && waves.listEnemy.Exists(enemy => enemy.IsBoss)) return true;
            HurtCommand.HurtAll(100);
            // The win popup ends every form; slow motion ends only blow.
            return Scene.All<PopupWinController>().Count > 0 || text == "blow" && Battle is { _isSlowMotion: true };
        };
    }

    static void DropAll(LevelModel level)
    {
        foreach (var drop in level.listBonusMaterial)
        {
            drop.materialRate = 100;
            drop.materialRateNormal = 100;
            drop.materialRateHard = 100;
        }
        foreach (var drop in level.listBonusRecipe)
        {
            drop.recipeRate = 100;
            drop.recipeRateNormal = 100;
            drop.recipeRateHard = 100;
        }
    }
}
