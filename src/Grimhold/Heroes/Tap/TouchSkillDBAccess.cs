namespace Grimhold;

/// The level of the tap shot.
public static class TouchSkillDBAccess
{
    /// A damaged value reads as the first level.
    public static int touchSkillLevel
    {
        get => int.TryParse(Property.GetText(GameConstant.TOUCH_SKILL), out int level) ? Math.Max(level, 1) : 1;
        set => Property.SetInt(GameConstant.TOUCH_SKILL, value);
    }

    /// The tap shot at its level.
    public static TouchSkillModel Get()
    {
        var tap = Definitions.Get<TouchSkillModel>();
        tap.level = touchSkillLevel;
        return tap;
    }
}
