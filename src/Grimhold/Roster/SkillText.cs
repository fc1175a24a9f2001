/*
 * Turns a skill's numbers into text in two ways. Explain builds on the sentence from Describe and
 * adds lines for effects that sentence leaves out, while Values lists term and value pairs for one
 * level. Number formats the figures in both. SkillRule compares the Values of levels one and two,
 * so an effect missing from that list can make a skill fail the content check.
 */
using System.Globalization;

namespace Grimhold;

/// <summary>What a skill does, in words and numbers.</summary>
public static class SkillText
{
    /// <summary>The id of the jester, whose skills tell how long they last.</summary>
    const int Jester = 9;

    /// <summary>
    /// Keeps at most two decimals and a point in any language: 12.50 reads "12.5", and 1.251 and
    /// 1.254 both read "1.25", so SkillRule sees no difference between them.
    /// </summary>
    public static string Number(float value) => value.ToString("0.##", CultureInfo.InvariantCulture);

    /// <summary>Says in a sentence what the skill does.</summary>
    public static string Describe(SkillModel skill, CharacterModel hero)
    {
        float slow = skill.GetSkillSlow();
        // A slowing passive fills its sentence with slow and duration, others with damage and
        // duration.
        return skill.Kind == SkillKind.Passive && slow > 0 && hero.charID != Jester
            ? Texts.Format(skill.description, Number(slow), Number(skill.duaration))
            : Texts.Format(skill.description, Number(skill.GetSkillDamage()), Number(skill.GetSkillDuration()));
    }

    /// <summary>Says what the skill does, and below it what it adds.</summary>
    public static string Explain(SkillModel skill, CharacterModel hero)
    {
        string text = Describe(skill, hero);
        if (hero.charID == Jester) return text;
        float slow = skill.GetSkillSlow();
        if (skill.Kind == SkillKind.Active)
            return slow > 0 ? $"{text}\n{Texts.Format("skill_slow_line", Number(slow), Number(skill.duaration))}" : text;
        if (skill.passiveType == PassiveType.HpPerKill)
            return $"{text}\n{Texts.Format("skill_restore_line", Number(skill.GetBonusHpKill()))}";
        // Describe has already put a passive's slow into the sentence.
        if (slow > 0) return text;
        foreach (var (term, value) in new[]
        {
            ("damage", skill.GetSkillDamageBulf()), ("fire_rate", skill.GetSkillRateBulf()), ("armor", skill.GetSkillArmorBulf()),
            ("blood", skill.GetSkillBloodBulf()), ("headshot", skill.GetSkillCritBulf())
        })
            if (value > 0) text += $"\n{Texts.Get(term)} +{Number(value)}%";
        return text;
    }

    /// <summary>Every value that the skill has: its name, and how it reads.</summary>
    public static IEnumerable<(string Term, string Value)> Values(SkillModel skill)
    {
        // Formatted without a number, the text leaves just the unit to append.
        string seconds = Texts.Format("perk_value_seconds", "");
        (string Term, float Value, string Unit)[] all =
        [
            ("damage", skill.GetSkillDamage(), "%"), ("slow", skill.GetSkillSlow(), "%"),
            ("slow_duration", skill.slow > 0 ? skill.duaration : 0, seconds),
            ("stun", skill.GetSkillStun(), seconds), ("knockback", skill.GetSkillRepel(), ""), ("range", skill.GetSkillRange(), ""),
            ("cooldown", skill.GetSkillCoolDown(), seconds), ("damage_crease", skill.GetSkillDamageBulf(), "%"),
            ("attack_speed", skill.GetSkillRateBulf(), "%"),
            ("armor", skill.GetSkillArmorBulf(), ""), ("blood", skill.GetSkillBloodBulf(), "%"),
            ("regain", skill.GetSkillRegainBulf(), $"/{seconds.Trim()}"),
            ("regain_percent", skill.GetSkillRegainBulfPecent(), "%"), ("crit", skill.GetSkillCritBulf(), "%"),
            ("duaration", skill.slow > 0 ? 0 : skill.GetSkillDuration(), seconds), ("bonus_damage_kill", skill.GetBonusDamageKill(), "%"),
            ("bonus_hp_kill", skill.GetBonusHpKill(), "%"), ("success_rate", skill.GetPassiveChance(), "%"),
            ("castle_regain_pecent", skill.GetCastleRegainBuff(), "%")
        ];
        // Values of zero or less drop out. A skill with slow above 0 gives its time as
        // slow_duration, any other as duaration, never both.
        foreach (var (term, value, unit) in all)
            if (value > 0) yield return (term, Number(value) + unit);
    }
}
