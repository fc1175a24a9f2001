namespace Grimhold;

/// <summary>A weapon, armour, artifact or material: as defined, or as a copy that the player owns.</summary>
public class ItemModel
{
    [Names("term")] public string name = "", description = "";
    /// <summary>The id of the item. Weapons have 1 to 200, armour 201 to 400, artifacts 401 to 600, and materials 601 to 1000.</summary>
    public int itemID;
    public float damage, atkRange, crit, slow, slowDuaration, stun, fallBack, dpsDamage, dpsDamageDuration;
    /// <summary>The bases from which the price of one level is reckoned.</summary>
    public long lvUpGold;
    public int lvUpGem;
    /// <summary>The level at which the item's bonus values stop growing.</summary>
    public int maxLevelUpgrade;
    public int itemRate;
    public GameItemsType gameItemType;
    public float atkRate, maxAtkRate;
    public float armorBulf, inreaseDamage, bloodBulf, regainBulf, atkRateBulf;
    public float critBufPecent, armorBulfPecent, bloodBulfPecent, atkRateBulfPecent;
    public BulletModel bulletModel = new();
    public float lvUpInCreaseDamage, lvUpArmorBulf, lvUpBloodBulf, lvUpRegainBulf, lvUpAtkRateBulf;
    public float lvUpCritBufPecent, lvUpArmorBulfPecent, lvUpBloodBulfPecent, lvUpAtkRateBulfPecent;
    public float lvUpDamage, lvUpAtkRange, lvUpAtkRate, lvUpCrit, lvUpSlow, lvUpStun, lvUpFallBack, lvUpDpsDamage;
    public float lvUpCoolDown, lvUpDuaration, lvUpDpsDuration, lvUpSlowDuration;
    [Names("picture")] public string spritePath = "";
    public ItemType itemType;
    /// <summary>The class of heroes that can wear the item.</summary>
    public CharacterType characterType;
    public int craftID;
    /// <summary>Marks a preview, which screens show without buttons.</summary>
    public bool isTest;
    public Sprite? sprItem, sprIconItem;
    public ItemRank itemRank;
    public int gemUnlock;
    public int gunSkinID, gunSlotID;
    public WeaponType weaponType;
    public int numbBullet;
    public float reloadTime;
    public float pvpRange;
    public List<EvolutionLevel> evolutionList = [];

    // ----- what changes while playing

    /// <summary>
    /// Where level, evolution and number are kept: in the saved row of an owned stack. Definitions, previews and the weapons of others have
    /// one that no save knows.
    /// </summary>
    ItemsDBModel state = new();

    /// <summary>The evolution, counted from 1: its values are the row evolutionLevel - 1 of evolutionList.</summary>
    public int evolutionLevel { get => state.evolutionLevel; set => state.evolutionLevel = value; }
    public int level { get => state.level; set => state.level = value; }
    public int numb { get => state.numb; set => state.numb = value; }
    /// <summary>1 while somebody wears the item, else 0.</summary>
    public int equip { get => state.equip; set => state.equip = value; }
    /// <summary>The number of the owned stack, which is the key of its row in the save.</summary>
    public int counterID { get => state.counterID; set => state.counterID = value; }
    /// <summary>The id of the hero or ally who wears the item; 0 when nobody does.</summary>
    public int heroQuipID => Profile.CheckItemEquip(this);

    /// <summary>Joins the record to a saved row: from now on it shows and changes what that holds.</summary>
    public void Join(ItemsDBModel owned)
    {
        state = owned;
        owned._itemModel = this;
    }

    // ----- copies

    static readonly FieldCopy<ItemModel> fields = new(nameof(bulletModel), nameof(isTest), nameof(state));

    /// <summary>
    /// Takes over the values of another item. The evolution table stays shared, and what becomes of the copy changes nothing about the
    /// other.
    /// </summary>
    public void CopyFromOther(ItemModel other)
    {
        fields.Copy(other, this);
        state.CopyFromOther(other.state);
        bulletModel = new();
        bulletModel.CopyFromOther(other.bulletModel);
    }

    EvolutionLevel Evolution() => evolutionList[Math.Clamp(evolutionLevel, 1, evolutionList.Count) - 1];

    /// <summary>The item's damage in the hands of a hero, without anybody's research.</summary>
    public float GetOwnDamage(int levelItem, CharacterModel? heroEquip)
    {
        var row = Evolution();
        return WithPassive(row.damage + row._levelUpModel.damage * (levelItem - 1), heroEquip);
    }

    public float GetItemAtkRate(int levelItem, CharacterModel? heroEquip = null)
    {
        var row = Evolution();
        return Math.Min(WithPassive(row.atkRate + row._levelUpModel.atkRate * (levelItem - 1), heroEquip), maxAtkRate);
    }

    public float GetItemCrit(int levelItem)
    {
        var row = Evolution();
        return Math.Min(row.crit + row._levelUpModel.crit * (levelItem - 1), 100);
    }

    float WithPassive(float value, CharacterModel? hero) =>
        hero?.GetHeroPassivePercent(this) is > 0 and var percent ? value + value * percent / 100 : value;

    public float GetItemDamagePecentBulf(int levelItem) => Bonus(inreaseDamage, lvUpInCreaseDamage, levelItem);
    public float GetItemAtkRatePecentBulf(int levelItem) => Bonus(atkRateBulfPecent, lvUpAtkRateBulfPecent, levelItem);
    public float GetItemArmorBulf(int levelItem) => Bonus(armorBulf, lvUpArmorBulf, levelItem);
    public float GetItemArmorBulfPecent(int levelItem) => Bonus(armorBulfPecent, lvUpArmorBulfPecent, levelItem);
    public float GetItemBloodBulf(int levelItem) => Bonus(bloodBulf, lvUpBloodBulf, levelItem);
    public float GetItemBloodBulfPecent(int levelItem) => Bonus(bloodBulfPecent, lvUpBloodBulfPecent, levelItem);
    public float GetItemRegain(int levelItem) => Bonus(regainBulf, lvUpRegainBulf, levelItem);
    public float GetItemCritBulf(int levelItem) => Bonus(critBufPecent, lvUpCritBufPecent, levelItem);
    public float GetItemSlow(int levelItem) => Bonus(slow, lvUpSlow, levelItem);
    public float GetItemStun(int levelItem) => Bonus(stun, lvUpStun, levelItem);
    public float GetItemFailBack(int levelItem) => Bonus(fallBack, lvUpFallBack, levelItem);
    public float GetItemDps(int levelItem) => Bonus(dpsDamage, lvUpDpsDamage, levelItem);
    public float GetItemRange(int levelItem) => Bonus(atkRange, lvUpAtkRange, levelItem);
    public float GetItemCapcity() => numbBullet;

    float Bonus(float value, float growth, int levelItem) => value + growth * (Math.Min(levelItem, maxLevelUpgrade) - 1);
}

[DataFile("GameItemsWeapon", "GameItemsArmor", "GameItemsArtifact", "GameItemsMaterial")]
public class ListItemModel
{
    public List<ItemModel> listItemModel = [];
}
