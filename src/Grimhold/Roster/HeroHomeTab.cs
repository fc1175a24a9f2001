namespace Grimhold;

/// The Heroes tab of the home screen: main heroes and allies, and what its hero wears.
public sealed class HeroHomeTab : Component
{
    static readonly ItemType[] kinds = [ItemType.Weapon, ItemType.Armor, ItemType.Artifact];

    static HeroHomeTab? _instance;

    /// None until the tab was open.
    public static HeroHomeTab? instance => _instance.OrNull();

    public HeroUIController heroesController;
    public HeroDetailUI heroDetailUI;
    public Node heroes;
    /// Made when it first opens.
    public HomeTabUI allies;
    public Toggle btnAlliesDetail;

    /// Whoever shows an ally on the allies' side.
    [NotCopied] public HeroUIController? alliesController;

    protected override void OnCreated() => _instance = this;

    protected override void OnEnabled() =>
        btnAlliesDetail.IsInteractable = allies.HasContent && GameDataManager.GetInstance().playerData.listAllyHeroesDB.Count > 0;

    public void ShowAllies(bool on) => (heroes.IsOn, allies.Node.IsOn) = (!on, on);

    /// The screen of the hero or ally that is shown.
    public HeroUIController GetCurrentHero() => allies.Node.IsOn && alliesController.OrNull() is { } ally ? ally : heroesController;

    /// To what the player owns, or to the cases that hold hero cards.
    public void ShowArmory(bool cases)
    {
        if (FeatureLockData.Of("TabCraft") is { IsLocked: true } door) MainController.GetInstance().ShowAlert("", door.Condition);
        else
        {
            GameDataManager.GetInstance().showTabCase = cases;
            HomeController.instance?.ShowTab(GameTabbar.Tabbar.Craft);
        }
    }

    // ---------------------------------------------------------------- equipment

    /// False for heroes who have not joined yet.
    public bool EquipItem(ItemModel item)
    {
        var screen = GetCurrentHero();
        if (screen.curHero is not { } hero || !Equipment.Wear(hero, item)) return false;
        screen.ReloadData();
        return true;
    }

    public void UnEquipItem(ItemModel item)
    {
        var screen = GetCurrentHero();
        if (screen.curHero is not { } hero) return;
        Equipment.TakeOff(hero, item);
        screen.ReloadData();
    }

    /// Puts the strongest spare things on that suit the hero.
    public void AutoEquipItem()
    {
        var screen = GetCurrentHero();
        if (screen.curHero is not { } hero) return;
        bool hasChanged = false;
        foreach (var kind in kinds) hasChanged |= Equipment.Better(hero, kind) is { } better && Equipment.Wear(hero, better);
        if (!hasChanged) return;
        SoundManager.GetInstance().PlaySound(SoundManager.Equip_sfx, 1);
        screen.ReloadData();
    }
}
