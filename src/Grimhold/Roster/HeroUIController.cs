namespace Grimhold;

/// <summary>
/// The screen of a hero or ally with what they wear. Heroes whom the player doesn't have yet are shown as they will join.
/// </summary>
public sealed class HeroUIController : Component
{
    public Label txtHeroName, lblItemType;
    public Image imgHeroType;
    public HeroRankUI rank;
    public ItemStarUI evolutionStars;
    public HeroOutGameUI heroUI;
    public ItemEquipController itemEquipWeapon, itemEquipArmor, itemEquipArtifact;
    /// <summary>The node that holds the places of weapon, armour and artifact.</summary>
    public Node equipment;
    /// <summary>The button that puts the hero in use, as the player's own face, and tells who is.</summary>
    public Button btnUseState;
    public Label btnUsed;

    /// <summary>Raised when another hero is shown, or something about this one has changed: the page below follows.</summary>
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
        heroData.SetShownHero(hero);
        txtHeroName.Term = hero.name;
        imgHeroType.Sprite = GameAssetDataManager.instance.heroTypeSprAssetData.GetSprite($"{hero.characterTypes}");
        lblItemType.Term = $"{hero.characterTypes}";
        evolutionStars.SetStar(hero.evolutionLevel);
        rank.Show(hero);
        foreach (var place in new[] { itemEquipWeapon, itemEquipArmor, itemEquipArtifact })
        {
            var worn = heroData.listItems.Find(item => item.itemType == place.gameItemsType);
            place.EquipItem2(worn, hero);
            place.Node.IsOn = IsOwned || worn is not null;
        }
        if (heroUI.weaponItem != heroData.GetWeaponModel()) heroUI.UpdateAnimationWithItem(heroData.GetWeaponModel());
        UpdateButtonUseState();
        Shown.Raise();
    }

    /// <summary>Writes a hero's combat power: "CP 145.2M".</summary>
    public static string Power(HeroData heroData) => Texts.Format("cp_value", OstrelHelper.FormatNumber(heroData.GetHeroCP()));

    protected override void OnCreated() => Watch(ItemUpgrade.Changed, ReloadData);

    // ---------------------------------------------------------------- the hero in use

    public void UpdateButtonUseState()
    {
        bool isUsed = curHero is { equip: true };
        btnUseState.Node.IsOn = IsOwned && curHero is { isSupport: false };
        btnUseState.IsInteractable = !isUsed;
        btnUsed.Term = isUsed ? "using_hero" : "use_hero";
    }

    public void UsedHeroAction()
    {
        if (curHero is { } hero && LineUp.Place(0, hero)) UpdateButtonUseState();
    }

    public void HeroInfoAction()
    {
        if (curHero is { } hero) Main.ShowPopupAlliesDetail(hero);
    }

    /// <summary>The stage whose first win brings a hero, counted through the campaign.</summary>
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
