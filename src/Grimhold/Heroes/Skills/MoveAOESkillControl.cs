namespace Grimhold;

/// <summary>
/// The ring that shows where a skill will strike. It follows the finger, where the finger does not hide it; letting go fires,
/// another window in front does not.
/// </summary>
public class MoveAOESkillControl : Component
{
    static readonly Vector2 besideFinger = new(-1, 2);
    /// <summary>The lowest place at which a skill can be aimed: below it lies the wall.</summary>
    const float LowestAim = -2;
    const float LargestArea = 8;

    /// <summary>The ring. As drawn it has a radius of one unit.</summary>
    public Node redCycle;

    MainHeroIngameController mainHero = null!;
    SkillInGameControl? skillInGameControl;
    SkillModel curSkillModel = null!;
    bool isUsedSkill;

    public void SetAoeSkillData(SkillModel skillDataModel, MainHeroIngameController mainHero, SkillInGameControl? skillInGameControl)
    {
        curSkillModel = skillDataModel;
        this.mainHero = mainHero;
        this.skillInGameControl = skillInGameControl;
        isUsedSkill = true;
        redCycle.Scale = new(Math.Min(skillDataModel.atkRange, LargestArea));
        Follow();
    }

    protected override void OnFrame()
    {
        if (!isUsedSkill) return;
        if (Pointer.Held) Follow();
        else if (Pointer.Lost) Node.Destroy();
        else ShowAoeSkillData();
    }

    void Follow() => Node.WorldPosition = Pointer.World + besideFinger;

    public void ShowAoeSkillData()
    {
        isUsedSkill = false;
        Node.Destroy();
        // Meanwhile he may have fallen, or used it by himself.
        if (skillInGameControl.OrNull() is { isUsedSkill: true }) return;
        if (mainHero.UsedSkill(curSkillModel, MeantBy(Node.WorldPosition), null)) skillInGameControl.OrNull()?.CoundownSkill();
    }

    /// <summary>The place that the player means: who only taps the button means the nearest enemy.</summary>
    public static Vector2 MeantBy(Vector2 aim) =>
        aim.Y <= LowestAim && ListEnemyOnRange.instance?.GetNearestEnemy() is { } enemy ? enemy.Node.WorldPosition : aim;
}
