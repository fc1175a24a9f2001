namespace Grimhold;

/// <summary>The Heroes tab of the home screen: main heroes and allies, and what its hero wears.</summary>
public sealed class HeroHomeTab : Component
{
    static readonly ItemType[] kinds = [ItemType.Weapon, ItemType.Armor, ItemType.Artifact];

    /// <summary>None until the tab was open.</summary>
    public static HeroHomeTab? instance => SingletonClass<HeroHomeTab>.Announced;

    public HeroUIController heroesController;
    public HeroDetailUI heroDetailUI;
    public Node heroes;
    /// <summary>Made when it first opens.</summary>
    public HomeTabUI allies;
    public Toggle btnAlliesDetail;

    /// <summary>Whoever shows an ally on the allies' side.</summary>
    [NotCopied] public HeroUIController? alliesController;

    protected override void OnCreated() => SingletonClass<HeroHomeTab>.Announced = this;

    protected override void OnEnabled() =>
        btnAlliesDetail.IsInteractable = allies.HasContent && Profile.listAllyHeroesDB.Count > 0;

    public void ShowAllies(bool on) => (heroes.IsOn, allies.Node.IsOn) = (!on, on);

    /// <summary>The screen of the hero or ally that is shown.</summary>
    public HeroUIController GetCurrentHero() => allies.Node.IsOn && alliesController.OrNull() is { } ally ? ally : heroesController;

    /// <summary>To what the player owns, or to the cases that hold hero cards.</summary>
    public void ShowArmory(bool cases)
    {
        if (FeatureLockData.Of("TabCraft") is { IsLocked: true } door) MainController.GetInstance().ShowAlert("", door.Condition);
        else
        {
            (Game.showTabCase, Game.showTabItems) = (cases, !cases);
            HomeController.instance?.ShowTab(GameTabbar.Tabbar.Craft);
        }
    }

    // ---------------------------------------------------------------- equipment

    /// <summary>False for heroes who have not joined yet.</summary>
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

    /// <summary>Puts the strongest spare things on that suit the hero.</summary>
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
