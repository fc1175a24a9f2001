namespace Grimhold;

/// <summary>Remembers whether skills are used by themselves in the endless mode.</summary>
public static class AutoSkillEndlessDBAccess
{
    static readonly Stored<bool> auto = Stored.Switch("endless.auto");

    public static bool GetAutoSkill() => auto.Value;
    public static void SetAutoSkill(bool flag) => auto.Value = flag;
}
