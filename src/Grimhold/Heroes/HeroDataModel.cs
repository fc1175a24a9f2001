namespace Grimhold;

/// What a hit carries: the strength of the hero, ally, gun or skill behind it.
public class HeroDataModel
{
    public double damage;
    /// Attacks a second; in a bundle that strengthens others the percent by which they get faster.
    public float atkRate;
    /// Percent: how often a hit is critical, and what it then adds.
    public float CritRate, crit;
    public double blood;
    /// Percent that a hit slows.
    public float slow;
    public float stun, armor, atkRange;
    /// Hundredths of a unit that a hit pushes back.
    public float fallBack;
    /// Percent: how often a hit slows and stuns.
    public float percentEffect;
    public float regain, timeSlow;
    /// Percent on the damage, added before a hit turns critical.
    public float bonusDamage;
    public List<HeroDataModel> listBuffSkill = [];
    public float duration;
    public HeroData? _heroData;
}
