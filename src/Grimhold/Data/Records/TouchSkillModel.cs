/*
 * Keeps the tap skill's base values beside their growth per level; the getters work out the result
 * from the present level at each call, so nothing is stored that could go stale.
 */
namespace Grimhold;

public enum TouchDamageType { OneTarget, AOE }

/// <summary>What a tap on the street does.</summary>
[DataFile("TouchSkillAssetData")]
public class TouchSkillModel
{
    public TouchDamageType touchDamageType;
    /// <summary>The damage of a tap, in percent of what the castle deals in a second.</summary>
    public float damage, lvUpDamage;
    public float range, lvUpRange;
    public int level;
    public float dpsDamage, dpsDamageDuration, lvUpDpsDamage, lvUpDpsDuration;
    public float crit, lvUpCrit;
    public float slow, lvUpSlow;
    public float stun, lvUpStun;
    public float fallBack, lvUpFallBack;
    public float slowDuaration, lvUpSlowDuaration;
    public float upgradePrice;
    public MoneyType moneyType;

    /// <summary>
    /// Sets the level on a clone only, so this record's own getters answer as before.
    /// </summary>
    public TouchSkillModel At(int level)
    {
        var copy = (TouchSkillModel)MemberwiseClone();
        copy.level = level;
        return copy;
    }

    public float GetDamage() => AtLevel(damage, lvUpDamage);
    public float GetCrit() => AtLevel(crit, lvUpCrit);
    public float GetSlow() => AtLevel(slow, lvUpSlow);
    public float GetStun() => AtLevel(stun, lvUpStun);
    public float GetFallback() => AtLevel(fallBack, lvUpFallBack);
    public float GetSlowDuration() => AtLevel(slowDuaration, lvUpSlowDuaration);

    /// <summary>
    /// Growth counts from level 2 on; level 1, zero and below give the bare value. With value 50
    /// and growth 10, level 3 gives 50 + 10 * 2 = 70.
    /// </summary>
    float AtLevel(float value, float growth) => level > 0 ? value + growth * (level - 1) : value;
}
