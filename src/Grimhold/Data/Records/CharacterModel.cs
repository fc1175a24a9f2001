namespace Grimhold;

/// A main hero, an ally or a pet: as defined, or as a copy that the player owns.
public class CharacterModel
{
    [Names("term")] public string name = "", description = "";
    public int charID;
    public int level, levelMax;
    /// Counted from 1; picks the row evolutionLevel - 1 of evolutionList.
    public int evolutionLevel;
    public float damage, atkRate, crit, critRate, blood, armor;
    public float slow, stun, atkRange, fallBack, percentEffect, regain, timeSlow;
    /// Which of the player's allies this is; 0 in definitions.
    public int index;
    public float NormalBulletSpeed = 0.5f;
    [Names("figure")] public string spritePath = "";
    public List<SkillModel> skillList = [];
    public List<EvolutionLevel> evolutionList = [];
    public CharacterPassive Passive = new();
    /// Passives that raise weapons of one type.
    public List<CharacterPassive> listPassive = [];
    public CharacterType characterTypes;
    public DamageType damageTypes;
    public GameItemsType gameItemType;
    public bool equip;
    public bool isSupport;
    public ItemRank itemRank;

    static readonly FieldCopy<CharacterModel> fields = new(nameof(evolutionList));

    /// Skills and passives stay shared: a skill level written into a copy shows in all of them.
    public void CopyDataFromOtherChar(CharacterModel other)
    {
        fields.Copy(other, this);
        foreach (var row in other.evolutionList) evolutionList.Add(row.Copy());
    }

    /// The row of the present evolution, the nearest one if there is none.
    public EvolutionLevel CurrentEvolution => evolutionList[Math.Clamp(evolutionLevel, 1, evolutionList.Count) - 1];

    /// Hero cards still missing for the next evolution; negative when the pool holds more, 0 at the last evolution.
    public int GetNumbCardEvo() => evolutionLevel < evolutionList.Count
        ? evolutionList[Math.Max(evolutionLevel, 0)].numbCardEvolution - ZombieSaveGameManager.instance.GetHeroCard(charID)
        : 0;

    /// The percent by which a passive raises a weapon.
    public float GetBuffPassive(CharacterPassive passive, ItemModel item) =>
        passive.AdditionEffect.Raises(item.weaponType) ? passive.AdditionEffect.AValue1 : 0;

    /// The first raise that the hero's passives give this weapon.
    public float GetHeroPassivePercent(ItemModel item)
    {
        foreach (var passive in listPassive)
            if (GetBuffPassive(passive, item) is > 0 and var percent) return percent;
        return 0;
    }

    /// Orders the hero list of the home screen.
    public double GetCombatPower()
    {
        float critical = 1 + critRate * (damage + damage * crit / 100 - 1) / 100;
        float perSecond = damage * atkRate * critical;
        return (1 + armor * 0.05) * blood * perSecond * 0.6969f;
    }
}
