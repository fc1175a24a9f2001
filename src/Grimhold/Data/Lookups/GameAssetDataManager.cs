namespace Grimhold;

/// <summary>Pictures that screens ask for by a key, and the way to the lookup tables that many screens share.</summary>
[DataFile("GameAssetDataManager")]
public class GameAssetDataManager
{
    public static GameAssetDataManager instance => Definitions.Get<GameAssetDataManager>();

    // "rank_0" to "rank_7"
    public SpriteDataByString itemRankSpriteAssetData = new(), bgRankSpriteAsstData = new();
    // Names of CharacterType, WeaponType and AdditionAttackEffect.
    public SpriteDataByString heroTypeSprAssetData = new(), weaponTypeSprAssetData = new(), iconHeroPassiveAssetData = new();
    // Ids of cases, terms of money, ids of what duels give.
    public SpriteDataByString treasuareSprAssetData = new(), currencySprData = new(), pvpBotSpriteAssetData = new();

    public ReSearchSkillAssetData reSearchSkillAssetData => Definitions.Get<ReSearchSkillAssetData>();
    public HeroSkillIConAssetData heroSkillIConData => Definitions.Get<HeroSkillIConAssetData>();
    public EndlessAssetData endlessAssetData => Definitions.Get<EndlessAssetData>();
    public PetAssetData petAssetData => Definitions.Get<PetAssetData>();
    public GameColorSetting colorSettings => Definitions.Get<GameColorSetting>();

    // ----- research perks, and those that the player may still get

    public static ReSearchSkillModel? GetReSearchSkillWithID(int skillID) => instance.reSearchSkillAssetData.GetSkillWithID(skillID);

    /// <summary>Draws any research perk, also one that the player has. The game's own draws leave those out.</summary>
    public static ReSearchSkillModel GetRandomReSearchSkill() => Rand.Of(instance.reSearchSkillAssetData.listReSearchSkill);

    public static ReSearchSkillModel? GetNewResearchSkill() => Missing() is { Count: > 0 } missing ? Rand.Of(missing) : null;

    /// <summary>Adds different perks until the list holds as many as asked for.</summary>
    public static void GetListRollResearchSkill(List<ReSearchSkillModel> list, int numbPerk)
    {
        var missing = Missing();
        while (missing.Count > 0)
        {
            var perk = Rand.Of(missing);
            list.Add(perk);
            missing.Remove(perk);
            if (list.Count >= numbPerk) return;
        }
    }

    static List<ReSearchSkillModel> Missing()
    {
        var owned = ZombieSaveGameManager.instance.listReSearchSkillModel;
        return instance.reSearchSkillAssetData.listReSearchSkill.FindAll(perk => !owned.Exists(o => o.skillID == perk.skillID));
    }
}
