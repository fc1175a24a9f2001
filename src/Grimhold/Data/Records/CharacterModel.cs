namespace Grimhold;

/// <summary>A main hero, an ally or a pet: as defined, or as a copy that the player owns.</summary>
public class CharacterModel
{
    [Names("term")] public string name = "", description = "";
    public int charID;
    public int levelMax;
    public float damage, atkRate, crit, critRate, blood, armor;
    public float slow, stun, atkRange, fallBack, percentEffect, regain, timeSlow;
    /// <summary>The number that tells the player's allies apart; 0 in definitions.</summary>
    public int index;
    public float NormalBulletSpeed = 0.5f;
    /// <summary>The figure that stands on the wall and moves in the lists of heroes.</summary>
    [Names("figure")] public string spritePath = "";
    /// <summary>The head that stands for a hero or ally in cells, buttons and rewards.</summary>
    public Sprite? portrait;
    /// <summary>The weapon that a main hero is drawn with as long as he wears none.</summary>
    public Sprite? weaponDefault;
    public List<SkillModel> skillList = [];
    public List<EvolutionLevel> evolutionList = [];
    public CharacterPassive Passive = new();
    /// <summary>The passives by which the hero raises weapons of one type.</summary>
    public List<CharacterPassive> listPassive = [];
    public CharacterType characterTypes;
    public DamageType damageTypes;
    public GameItemsType gameItemType;
    public bool isSupport;
    /// <summary>Tells whether he is one of the masters who only fight the opening battle, and never join the player.</summary>
    public bool isOldMaster;
    public ItemRank itemRank;

    // ----- what changes while playing

    /// <summary>
    /// Where the level and evolution are kept: in the saved row of an owned hero, ally or pet. Everybody else has one that no save knows.
    /// </summary>
    IGrows state = new Unsaved();

    public int level { get => state.level; set => state.level = value; }
    /// <summary>The evolution, counted from 1: its values are the row evolutionLevel - 1 of evolutionList.</summary>
    public int evolutionLevel { get => state.evolutionLevel; set => state.evolutionLevel = value; }

    /// <summary>Tells whether this hero is the player's captain.</summary>
    public bool equip => !isSupport && charID == Player.mainHero;

    /// <summary>Joins the record to a saved row: from now on it shows and changes what that holds.</summary>
    public void Join(IGrows owned) => state = owned;

    // ----- copies

    static readonly FieldCopy<CharacterModel> fields = new(nameof(evolutionList), nameof(state));

    /// <summary>
    /// Takes over the values of another character. Skills and passives stay shared: a skill level written into a copy shows in all of them.
    /// </summary>
    public void CopyDataFromOtherChar(CharacterModel other)
    {
        fields.Copy(other, this);
        (level, evolutionLevel) = (other.level, other.evolutionLevel);
        foreach (var row in other.evolutionList) evolutionList.Add(row.Copy());
    }

    /// <summary>The values of the present evolution, or of the nearest one if there are none.</summary>
    public EvolutionLevel CurrentEvolution => evolutionList[Math.Clamp(evolutionLevel, 1, evolutionList.Count) - 1];

    /// <summary>Hero cards still missing for the next evolution; negative when the pool holds more, 0 at the last evolution.</summary>
    public int GetNumbCardEvo() => evolutionLevel < evolutionList.Count
        ? evolutionList[Math.Max(evolutionLevel, 0)].numbCardEvolution - ZombieSaveGameManager.instance.GetHeroCard(charID)
        : 0;

    /// <summary>The percent by which a passive raises a weapon.</summary>
    public float GetBuffPassive(CharacterPassive passive, ItemModel item) =>
        passive.AdditionEffect.Raises(item.weaponType) ? passive.AdditionEffect.AValue1 : 0;

    /// <summary>The first raise that the hero's passives give this weapon.</summary>
    public float GetHeroPassivePercent(ItemModel item)
    {
        foreach (var passive in listPassive)
            if (GetBuffPassive(passive, item) is > 0 and var percent) return percent;
        return 0;
    }

    /// <summary>The hero's combat power, by which the home screen orders its list.</summary>
    public double GetCombatPower()
    {
        float critical = 1 + critRate * (damage + damage * crit / 100 - 1) / 100;
        float perSecond = damage * atkRate * critical;
        return (1 + armor * 0.05) * blood * perSecond * 0.6969f;
    }
}
