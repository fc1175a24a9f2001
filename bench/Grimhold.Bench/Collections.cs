namespace Grimhold.Bench;

/// <summary>
/// The screens that list what a player owns, with twenty things and with a hoard: how long each takes to open, and what garbage
/// its scrolling makes. Another collection is a line in <see cref="Own"/>, another screen one in <see cref="Screens"/>.
/// </summary>
static class Collections
{
    const int Few = 20, Openings = 15, FramesToOpen = 3, FramesToScroll = 600, Passes = 3;
    const double MostSlower = 3;

    /// <summary>How far a list scrolls in a frame, in design pixels: a brisk finger does that.</summary>
    const float Scrolls = 30;

    /// <param name="List">The name of the screen's longest list.</param>
    sealed record Screen(string Name, string List, Action Open);

    static readonly Screen[] Screens =
    [
        new("bag", "listItemsCell", () => Show("PopupSystemsHomeArmory")),
        new("change of weapon", "listItemsCell",
            () => Popups.Open<ChangeItemUI>("PopupChangeItem")!.ShowItemDetail(Game.GetMainHero()!, ItemType.Weapon)),
        new("change of armour", "listItemsCell",
            () => Popups.Open<ChangeItemUI>("PopupChangeItem")!.ShowItemDetail(Game.GetMainHero()!, ItemType.Armor)),
        new("fusion", "listItemsCell", () => Popups.ShowPopupFusion(SpareWeapon)),
        new("quick fusion", "listItemsCell", () => Popups.ShowPopupQuickFusion(SpareWeapon)),
        new("recycling", "listAllItem", () => Popups.ShowPopupRecycle(SpareWeapon)),
        new("selling", "listItemsCell", () => Popups.ShowPopupSell()),
        new("forge", "listItemRecipeUI", () => Show("Forge")),
        new("allies", "listAllies", () => Show("HomeAllies")),
        new("castle", "listAllies", () => Show("HomeCastle")),
        new("evolution of an ally", "listAllies", () => Popups.ShowPopupAlliesEvolution(AllyRoster.All[0])),
        new("pets", "listItemsCell", () => Popups.ShowPopupChangePet(Game.GetMainHero()!)),
        new("fusion of a pet", "listItemsCell", () => Popups.ShowPopupPetFusion(PetManager.GetInstance().listPet[0])),
    ];

    public static void Own(bool isHoard)
    {
        // Three in four are weapons, and a third of those are one that can be fused.
        for (int i = 0; i < (isHoard ? 2000 : Few); i++)
            Profile.AddNewItems(Game.GetItemWithId((i % 4) switch { 0 => 3, 3 => 201 + i / 4 % 18, _ => 1 + i % 25 })!, 1, 1 + i % 20);
        foreach (var recipe in CraftManager.GetInstance().GetListCraftAll())
            GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.Recipe, recipe.craftId, 1), CurrencySource.Other);

        // Half of the allies are of one kind. The castle lists them once it has a place for one.
        for (int i = 0; i < (isHoard ? 300 : Few); i++)
        {
            GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.AllyHero, i % 2 == 0 ? 1 : 1 + i % 9, 1, 1 + i % 3),
                CurrencySource.Other);
            AllyRoster.All[^1].level = 1 + i % 50;
        }
        if (CastleUpgrade.Level == 1) CastleUpgrade.TryUpgrade();
        for (int i = 0; i < (isHoard ? 200 : Few); i++) PetManager.GetInstance().AddNewPet(1 + i % 4, 1 + i % 10, 1 + i % 3);
        Greetings.GetInstance().Forgo();
    }

    static GamePopupController Popups => GamePopupController.instance!;
    static ItemModel SpareWeapon => Profile.GetNewsestItemWithID(3)!._itemModel!;

    /// <summary>Opens a page of a tab, without the fade that the tab bar would add.</summary>
    static void Show(string template) => Templates.Get(template).Copy(Popups.Node);

    public static bool Run()
    {
        var few = new Dictionary<Screen, double>();
        var hoard = new Dictionary<Screen, double>();
        var bytes = new Dictionary<Screen, (double Still, double Moving)>();
        OwnSave.Show(Measure(few, hoard, bytes));
        Report.Head("", $"opens with {Few}, ms", "with the hoard", $"ratio (goal {MostSlower})", "bytes a frame, standing",
            "scrolling (goal: not a byte more)");
        foreach (var screen in Screens)
            Report.Row(screen.Name, $"{few[screen]:0.0}", $"{hoard[screen]:0.0}", $"{hoard[screen] / few[screen]:0.00}",
                $"{bytes[screen].Still:0.#}", $"{bytes[screen].Moving:0.#}");
        return Screens.All(screen => hoard[screen] <= few[screen] * MostSlower && bytes[screen].Moving - bytes[screen].Still < 1);
    }

    static IEnumerable<int> Measure(Dictionary<Screen, double> few, Dictionary<Screen, double> hoard,
        Dictionary<Screen, (double Still, double Moving)> bytes)
    {
        Rand.Seed(1);
        GameHost.Boot();
        ProgressCommand.Make("7 5");
        for (var load = Scenes.Switch(GameDataManager.HomeScene); load is { IsDone: false };) yield return 0;
        foreach (var times in new[] { few, hoard })
        {
            Own(times == hoard);
            // In turns, so that what the runtime compiles anew on the way burdens no screen more than another.
            var openings = Screens.ToDictionary(screen => screen, _ => new List<double>());
            for (int i = 0; i < Openings; i++)
                foreach (var screen in Screens)
                    foreach (int frame in Open(screen, openings[screen])) yield return frame;
            foreach (var screen in Screens) times[screen] = Report.Median(openings[screen]);
        }

        // The home screen's badges and lessons look round by the clock, which would blur what the scrolling adds.
        var lessons = TutorialManagerControl.instance!.Node;
        foreach (var other in Popups.Node.Parent!.Children.Where(node => node != Popups.Node)) other.IsOn = false;
        lessons.Destroy();
        foreach (var screen in Screens)
        {
            foreach (int frame in Open(screen, [])) yield return frame;

            // The first way down draws each text for the first time; then it stands and scrolls in turns.
            var list = Script.Find($"{screen.List}/content");
            foreach (int frame in Scroll(list, Scrolls)) yield return frame;
            var (still, moving) = (new List<double>(), new List<double>());
            for (int i = 0; i < Passes; i++)
            {
                foreach (int frame in Count(Scroll(list, 0), still)) yield return frame;
                foreach (int frame in Count(Scroll(list, Scrolls), moving)) yield return frame;
            }
            bytes[screen] = (still.Min(), moving.Min());
        }
    }

    /// <summary>Opens a screen from its template, as for the first time at home, and adds the milliseconds to a list.</summary>
    static IEnumerable<int> Open(Screen screen, List<double> openings)
    {
        foreach (var old in Popups.Node.Children.Where(node => node != Popups.blackFilter.Node).ToList()) old.Destroy();
        do yield return 0; while (Popups.isOpen);
        double began = CrowdWindow.OwnTime();
        screen.Open();
        for (int frame = 0; frame < FramesToOpen; frame++) yield return 0;
        openings.Add(CrowdWindow.OwnTime() - began);
    }

    /// <summary>Adds the bytes that these frames made on average to a list.</summary>
    static IEnumerable<int> Count(IEnumerable<int> frames, List<double> bytes)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        foreach (int frame in frames) yield return frame;
        bytes.Add((GC.GetAllocatedBytesForCurrentThread() - before) / (double)FramesToScroll);
    }

    static IEnumerable<int> Scroll(Node content, float step)
    {
        var view = content.GetAbove<ScrollList>()!;
        var beyond = content.Box!.Size - view.Node.Box!.Size;
        float hidden = MathF.Max(view.IsHorizontal ? beyond.X : beyond.Y, 1);
        for (int frame = 0; frame < FramesToScroll; frame++)
        {
            float part = frame * step / hidden % 1;
            if (view.IsHorizontal) view.HorizontalPosition = part;
            else view.VerticalPosition = 1 - part;
            yield return frame;
        }
    }
}
