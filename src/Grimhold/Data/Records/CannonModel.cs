namespace Grimhold;

/// <summary>A gun, trap or barrier of the castle: as defined, or as the player owns it.</summary>
public class CannonModel
{
    /// <summary>The number of the gun, trap or barrier. They are counted from 1 without gaps.</summary>
    public int id;
    [Names("term")] public string name = "", des = "";
    [Names("picture")] public string spritePath = "";
    public BulletModel bulletModel = new();
    public List<EvolutionLevel> evolutionList = [];
    public long unlockCoins;
    public int unlockGem;
    public long unlockResearchPoint;
    /// <summary>The number of the stage from which it can be unlocked.</summary>
    public int levelUnLock;

    // What the player has of it: the saved row, none before it is unlocked.
    CannonDBModel? state;

    public int level => state?.level ?? 1;
    public int evolutionLevel => Math.Clamp(state?.evolutionLevel ?? 1, 1, evolutionList.Count);
    public bool isUnlock => state is not null;

    public void Join(CannonDBModel? owned) => state = owned;

    static readonly FieldCopy<CannonModel> fields = new(nameof(bulletModel), nameof(evolutionList), nameof(state));

    public void CopyFromOther(CannonModel other)
    {
        fields.Copy(other, this);
        bulletModel = new();
        bulletModel.CopyFromOther(other.bulletModel);
        evolutionList = [.. other.evolutionList.Select(row => row.Copy())];
    }

    /// <summary>The values of its present evolution.</summary>
    internal EvolutionLevel Row => evolutionList[evolutionLevel - 1];

    /// <summary>Tells whether its damage is a percent of the squad's damage a second.</summary>
    public bool IsTeamPercent => Row.damageType == DamageType.TeamPercent;

    public float GetDamage() => Row.damage + Row._levelUpModel.damage * (level - 1);
    public float GetGunRatePerSecond() => Row.atkRate + Row._levelUpModel.atkRate * (level - 1);
    /// <summary>Seconds between two of its shots.</summary>
    public float GetGunRate() => 1 / GetGunRatePerSecond();
    public float GetSlow() => Row.slow + Row._levelUpModel.slow * (level - 1);
    public float GetStun() => Row.stun + Row._levelUpModel.stun * (level - 1);
    public float GetEffectDuration() => Row.effectDuration + Row._levelUpModel.effectDuration * (level - 1);
    public float GetFallback() => Row.fallBack + Row._levelUpModel.fallBack * (level - 1);
    public float GetHeroPercentEffect() => Row.percentEffect + Row._levelUpModel.percentEffect * (level - 1);

    /// <summary>The combat power that screens show for it.</summary>
    public long GetCannomCP()
    {
        float armor = Row.armor + Row._levelUpModel.armor * (level - 1);
        float blood = Row.blood + Row._levelUpModel.blood * (level - 1);
        float toughness = 1 + armor * 0.05f;
        float defence = toughness * blood / 100 + toughness * 10;
        float attack = GetGunRatePerSecond() * 1000 + GetDamage() * 4;
        return (long)(defence + attack + attack * defence);
    }
}
