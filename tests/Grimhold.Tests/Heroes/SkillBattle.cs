/*
 * Sets up a real battle in which the heroes hold their fire, so that blood lost by a target can be
 * put down to the skill under test. Quiet must come first; after it, Button and Hero find what to
 * press and to watch, and Target places enemies that do not move.
 */
namespace Grimhold.Tests.Heroes;

/// <summary>Base of tests in a battle with enemies that stand still.</summary>
public abstract class SkillBattle : BattleTest
{
    /// <summary>
    /// Exactly one button must match; none or two make Single throw.
    /// </summary>
    protected static SkillInGameControl Button(int hero, int skill) =>
        Scene.All<SkillInGameControl>().Single(b => b.curHero.charID == hero && b.curSkill.skillID == skill);
    protected static MainHeroIngameController Hero(int charID) =>
        Castle.listMainHero.Select(slot => slot._mainHeroController!).Single(h => h.CurHero!.charID == charID);

    /// <summary>Begins a battle in which nobody but the skill does harm.</summary>
    protected void Quiet(string stage)
    {
        Fight(stage);
        // The settings are changed only once the battle is under way, and SlayAll then removes the
        // enemies that have already come.
        Play(5.1);
        Prefs.SetInt("AutoAttack", 0);
        Prefs.SetInt("AutoSkill", 0);
        Castle._imortalMode = true;
        SlayAll();
        Play(2);
    }

    protected static Enemy Target(float x, float y)
    {
        var enemy = Templates.Get<Enemy>("Enemy12").CopyAt(new(x, y));
        var model = new EnemyModel();
        model.CopyByOther(Game.GetEnemyWithID(12)!);
        // So much blood that no skill kills the target, and its loss stays readable.
        model.blood = 1e12;
        model.speed = model.extraHighSpeed = model.armor = 0;
        enemy.SetEnemy(model);
        Frame();
        Frame();
        return enemy;
    }

    protected static void Hold(Vector2 at) => Pointer.Move(Camera.Main!.ToScreen(at));
}
