namespace Grimhold;

/// <summary>The player's switches for what a battle does by itself, and for what it shows. They lie among the preferences.</summary>
public static class BattleSwitches
{
    /// <summary>Tells whether heroes and allies attack without the player's finger.</summary>
    public static bool AutoAttack { get => IsOn("AutoAttack"); set => Set("AutoAttack", value); }

    /// <summary>Tells whether heroes and allies use their skills by themselves.</summary>
    public static bool AutoSkill { get => IsOn("AutoSkill"); set => Set("AutoSkill", value); }

    /// <summary>Tells whether numbers rise where hits land. The settings have this switch.</summary>
    public static bool ShowsDamage => IsOn(PlayerPreferDefined.SHOW_DAMAGE);

    static bool IsOn(string name) => Prefs.GetInt(name, 1) == 1;
    static void Set(string name, bool isOn) => Prefs.SetInt(name, isOn ? 1 : 0);
}
