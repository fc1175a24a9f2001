namespace Grimhold;

/// <summary>Keeps the level of the tap shot.</summary>
public static class TouchSkillDBAccess
{
    /// <summary>The level of the tap shot. A damaged value reads as the first one.</summary>
    public static int touchSkillLevel
    {
        get => int.TryParse(Property.GetText(GameConstant.TOUCH_SKILL), out int level) ? Math.Max(level, 1) : 1;
        set => Property.SetInt(GameConstant.TOUCH_SKILL, value);
    }

    /// <summary>The tap shot at its level.</summary>
    public static TouchSkillModel Get() => Definitions.Get<TouchSkillModel>().At(touchSkillLevel);
}
