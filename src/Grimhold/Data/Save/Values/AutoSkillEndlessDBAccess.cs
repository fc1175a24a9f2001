namespace Grimhold;

/// <summary>Whether skills are used by themselves in the endless mode.</summary>
public static class AutoSkillEndlessDBAccess
{
    const string Key = "endless.auto";

    public static bool GetAutoSkill() => Property.GetInt(Key) > 0;
    public static void SetAutoSkill(bool flag) => Property.SetInt(Key, flag ? 1 : 0);
}
