using System.Globalization;

namespace Grimhold;

/// <summary>What a perk does, in words.</summary>
public static class PerkText
{
    /// <summary>What a perk does at its level; a definition counts as level 1.</summary>
    public static string Of(ReSearchSkillModel perk) =>
        $"{Texts.Get(perk.description)} {Amount(perk, perk.curLevel < 1 ? perk.percentUp : perk.Value)}";

    /// <summary>What one more level of a perk adds.</summary>
    public static string GainOf(ReSearchSkillModel perk) => $"{Texts.Get("perk_upgrade_gain")} {Amount(perk, perk.percentUpUpgrade, "+")}";

    /// <summary>How many perks the player has of all.</summary>
    public static string Owned => $"{Texts.Get("my_perks")} {Perks.Owned.Count}/{Perks.All.Count}";

    /// <summary>Stresses a number within a sentence on a page.</summary>
    public static string Stressed(string text) => $"<color=#2c8a3a>{text}</color>";

    static string Amount(ReSearchSkillModel perk, float value, string sign = "") => Stressed(sign + Texts.Format(perk.skillType switch
    {
        ReSearchSkillType.EndlessDieTime or ReSearchSkillType.EndlessProtectTime => "perk_value_seconds",
        ReSearchSkillType.EndlessSkipLevel => "endless_km",
        _ => "perk_value_percent"
    }, value.ToString("G7", CultureInfo.InvariantCulture)));
}
