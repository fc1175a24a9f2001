namespace Grimhold;

/// <summary>A hero or ally with what they wear. Heroes whom the player doesn't have yet are shown as they will join.</summary>
public sealed class HeroUIController : Component
{
    public Label txtHeroName, lblItemType;
    public Image imgHeroType;
    public HeroRankUI rank;
    public ItemStarUI evolutionStars;
    public HeroOutGameUI heroUI;
    public ItemEquipController itemEquipWeapon, itemEquipArmor, itemEquipArtifact;
    /// <summary>Makes the hero the player's own face, and tells who is.</summary>
    public Button btnUseState;
    public Label btnUsed;
    /// <summary>What only those have who fight for the player.</summary>
    public Node equipment;

    /// <summary>Another hero, or something about this one has changed: the page below follows.</summary>
    public Signal Shown { get; } = new();

    [NotCopied] public CharacterModel? curHero;
    public readonly HeroData heroData = new();

    bool IsOwned => curHero is { } hero && Profile.Owns(hero);

    public void SetHeroData(CharacterModel hero)
    {
        curHero = hero;
        heroUI.setHeroData(hero);
        ReloadData();
    }

    public void ReloadData()
    {
        if (curHero is not { } hero) return;
        heroData.SetHeroModel(hero);
        txtHeroName.Term = hero.name;
        imgHeroType.Sprite = GameAssetDataManager.instance.heroTypeSprAssetData.GetSprite($"{hero.characterTypes}");
        lblItemType.Term = $"{hero.characterTypes}".ToLowerInvariant();
        evolutionStars.SetStar(hero.evolutionLevel);
        rank.Show(hero);
        equipment.IsOn = IsOwned;
        itemEquipWeapon.EquipItem2(Worn(ItemType.Weapon), hero);
        itemEquipArmor.EquipItem2(Worn(ItemType.Armor), hero);
        itemEquipArtifact.EquipItem2(Worn(ItemType.Artifact), hero);
        if (heroUI.weaponItem != Worn(ItemType.Weapon)) heroUI.UpdateAnimationWithItem(Worn(ItemType.Weapon));
        UpdateButtonUseState();
        Shown.Raise();

        ItemModel? Worn(ItemType kind) => heroData.listItems.Find(item => item.itemType == kind);
    }

    /// <summary>"CP 145.2M"</summary>
    public static string Power(HeroData heroData) => Texts.Format("cp_value", OstrelHelper.FormatNumber(heroData.GetHeroCP()));

    protected override void OnCreated() => Watch(ItemUpgrade.Changed, ReloadData);

    // ---------------------------------------------------------------- the hero in use

    public void UpdateButtonUseState()
    {
        bool isUsed = curHero is { isSupport: false } hero && hero.charID == Player.mainHero;
        btnUseState.Node.IsOn = IsOwned && curHero is { isSupport: false };
        btnUseState.IsInteractable = !isUsed;
        btnUsed.Term = isUsed ? "using_hero" : "use_hero";
    }

    public void UsedHeroAction()
    {
        if (curHero is { } hero && LineUp.Place(0, hero)) UpdateButtonUseState();
    }

    /// <summary>The stage, counted through the campaign, whose first win brings the hero.</summary>
    public static int JoinsAt(int charID)
    {
        for (int zone = 1; zone <= StagePlace.Last.zoneID; zone++)
        {
            var stage = new StagePlace(zone, StagePlace.ZoneStages);
            if (stage.Entry?.heroID == charID) return stage.Index;
        }
        return StagePlace.ZoneStages; // who was not the player's first choice
    }
}
