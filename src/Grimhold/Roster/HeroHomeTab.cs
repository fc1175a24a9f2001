namespace Grimhold;

/// <summary>The Heroes tab of the home screen: main heroes, allies and the castle, and what its hero wears.</summary>
public sealed class HeroHomeTab : Component
{
    static readonly ItemType[] kinds = [ItemType.Weapon, ItemType.Armor, ItemType.Artifact];

    /// <summary>The tab; none until it was open.</summary>
    public static HeroHomeTab? instance => SingletonClass<HeroHomeTab>.Announced;

    public HeroUIController heroesController;
    public HeroDetailUI heroDetailUI;
    public Node heroes;
    /// <summary>The sides for allies and for the castle, made when they first open.</summary>
    public Node allies, castle;
    public Toggle btnHeroes, btnAlliesDetail, btnCastle;
    public SubTabLock lockAllies, lockCastle;
    /// <summary>The buttons for what somebody wears.</summary>
    public Node gear;

    /// <summary>The screen that shows an ally on the allies' side.</summary>
    [NotCopied] public HeroUIController? alliesController;

    protected override void OnCreated()
    {
        SingletonClass<HeroHomeTab>.Announced = this;
        Watch(AllyRoster.Changed, ShowLocks);
    }

    void ShowLocks()
    {
        lockAllies.Show(WhyLocked("Allies") ?? (AllyRoster.All.Count == 0 ? Texts.Get("allies_none") : null));
        lockCastle.Show(WhyLocked("Castle"));

        static string? WhyLocked(string feature) => FeatureLockData.Of(feature) is { IsLocked: true } door ? door.Condition : null;
    }

    public void ShowHeroes(bool on) => heroes.IsOn = on;
    public void ShowAllies(bool on) => allies.IsOn = on;
    public void ShowCastle(bool on) => (castle.IsOn, gear.IsOn) = (on, !on);

    /// <summary>Opens the page of a main hero.</summary>
    public void ShowHero(CharacterModel hero)
    {
        btnHeroes.Value = true;
        ListHeroesController.Instance?.Show(hero);
    }

    /// <summary>Opens the page of an ally.</summary>
    public void ShowAlly(CharacterModel ally)
    {
        btnAlliesDetail.Value = true;
        Scene.Single<AlliesDetailControl>()?.Show(ally);
    }

    /// <summary>The screen of the hero or ally that is shown.</summary>
    public HeroUIController GetCurrentHero() => allies.IsOn && alliesController.OrNull() is { } ally ? ally : heroesController;

    /// <summary>Leads to what the player owns, or to the cases that hold hero cards.</summary>
    public void ShowArmory(bool cases)
    {
        if (FeatureLockData.Of(cases ? "Cases" : "TabCraft") is { IsLocked: true } door) Main.ShowAlert("", door.Condition);
        else
        {
            (Game.showTabCase, Game.showTabItems) = (cases, !cases);
            GameTabbar.GoTo(GameTabbar.Tabbar.Craft);
        }
    }

    /// <summary>Leads to a case that brings things of a kind.</summary>
    public void ShowCaseWith(BonusItems.BonusItemType kind)
    {
        Game.caseToShow = CaseOpening.FirstWith(kind)?.id ?? 0;
        ShowArmory(cases: true);
    }

    // ---------------------------------------------------------------- equipment

    /// <summary>Puts an item on the hero who is shown. False for heroes who have not joined yet.</summary>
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

    /// <summary>Puts the strongest spare things that suit the hero on him.</summary>
    public void AutoEquipItem()
    {
        var screen = GetCurrentHero();
        if (screen.curHero is not { } hero) return;
        bool hasChanged = false;
        foreach (var kind in kinds)
            hasChanged |= GameItemManager.GetInstance().GetStrongestItem(hero, kind) is { } better && Equipment.Wear(hero, better);
        if (!hasChanged)
        {
            Main.ShowAlertAutoHide(Texts.Get("equip_is_best"));
            return;
        }
        SoundManager.GetInstance().PlaySound(SoundManager.Equip_sfx, 1);
        screen.ReloadData();
    }
}
