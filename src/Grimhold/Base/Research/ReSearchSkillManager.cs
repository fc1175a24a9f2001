namespace Grimhold;

/// <summary>What the player's research perks add, everywhere in the game. Without a perk all values stay as they are.</summary>
public sealed class ReSearchSkillManager : Store<ReSearchSkillManager>
{
    /// <summary>The owned perks: the very list that the save keeps.</summary>
    public List<ReSearchSkillModel> listReSearchSkillModel = ZombieSaveGameManager.instance.listReSearchSkillModel;
    public ReSearchSkillAssetData reSearchSkillAssetData = GameAssetDataManager.instance.reSearchSkillAssetData;

    public ReSearchSkillModel? GetSaveReSearchSkillWithType(ReSearchSkillType type)
    {
        foreach (var perk in listReSearchSkillModel)
            if (perk.skillType == type) return perk;
        return null;
    }

    /// <summary>The perk that raises this weapon.</summary>
    public ReSearchSkillModel? GetSaveReSearchSkillWithITem(ItemModel item) =>
        GetSaveReSearchSkillWithType(ReSearchSkillModel.TypeFor(item));

    float Value(ReSearchSkillType type) => GetSaveReSearchSkillWithType(type)?.Value ?? 0;

    public double GetHeroReSearchDamage(double damage) => damage + Value(ReSearchSkillType.BaseDamage) * damage / 100;

    public float GetItemReSearchDamage(ItemModel item, float damage) => GetSaveReSearchSkillWithITem(item)?.RaiseWeapon(damage) ?? damage;

    public double GetBonusCoins(double coins) => coins + Value(ReSearchSkillType.Gold) * coins / 100;
    public double GetPrecenBonusCoins() => Value(ReSearchSkillType.Gold);
    /// <summary>
    /// Tokens with the perk that adds to them. The road adds the perk's percents to others first, so this is for a sum that has no others.
    /// </summary>
    public double GetBonusToken(double tokens) => tokens + GetBonusTokenPercent() * tokens / 100;
    public float GetBonusTokenPercent() => Value(ReSearchSkillType.Token);
    public double GetCoinsLevelUpHero(double cost) => cost - Value(ReSearchSkillType.HeroCostUpgrade) * cost / 100;

    /// <summary>Percent points that perks add to the chance of a boss in a wave.</summary>
    public float GetBossChange() => Value(ReSearchSkillType.BossChangeIncrease);

    /// <summary>Seconds that a fallen hero is away, with the perks that shorten them.</summary>
    public float GetHeroDieTime(float seconds) =>
        Value(ReSearchSkillType.EndlessDieTime) is var less && less > seconds ? 1 : seconds - less;

    /// <summary>Seconds for which a hero is safe after he has risen, with the perks that lengthen them.</summary>
    public float GetHeroProtectTime(float seconds) => seconds + Value(ReSearchSkillType.EndlessProtectTime);
    public int GetLevelSkip() => (int)Value(ReSearchSkillType.EndlessSkipLevel);
    public float GetHeroAttackSpeed() => Value(ReSearchSkillType.AttackSpeed);
    public float GetRPPrestige() => Value(ReSearchSkillType.ReasearchPointPrestige);
    public float GetPercentCityTax() => Value(ReSearchSkillType.CityTax);
}
