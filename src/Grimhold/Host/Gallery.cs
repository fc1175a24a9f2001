/*
 * Lets a developer browse templates and figures and look at one at a time. A group or a search
 * fills the list through List; a click there leads to Show, which replaces the copy on view, swaps
 * the browser for the viewer and offers the figure's clips. The buttons of the viewer mostly
 * change one setting and, where the copy depends on it, build it anew. The names last listed also
 * set the order in which Move steps.
 */
namespace Grimhold;

/// <summary>
/// Shows every template and figure alone: with the sample values of its template, or alive, with what the game makes of it.
/// </summary>
sealed class Gallery : Component
{
    const string Figures = "figures";
    static readonly Vector2[] sizes = [new(1080, 1920), new(540, 960), new(1200, 1600), new(1600, 900)];

    public Node world, screen, browser, viewer, groups, items, clips;
    public TextInput search;
    public Label lblName;

    readonly List<string> names = []; // as listed
    Node itemTemplate, clipTemplate;
    string group = "";
    string? shown;
    Node? copy;
    bool isLive;
    int size, language;

    protected override void OnCreated()
    {
        itemTemplate = Templates.Get("GalleryItem");
        // Copied before anything is listed, because ShowClips destroys the children of clips, this
        // sample among them.
        clipTemplate = Copying.Double(clips.Child(0));
        search.Changed += _ => List();
        Templates.Changed += Reload;
    }

    /// <summary>
    /// Without this the event would go on calling a gallery that is gone.
    /// </summary>
    protected override void OnDestroyed() => Templates.Changed -= Reload;

    protected override void OnStarted()
    {
        foreach (var name in Groups)
        {
            var option = Templates.Get("Option").Copy(groups);
            option.Box!.Size = new(166, 66);
            foreach (var label in option.GetAllBelow<Label>(inactive: true)) label.Text = name;
            var toggle = option.Get<Toggle>()!;
            toggle.Changed += on => { if (on) ShowGroup(name); };
            if (name == "widgets") toggle.Value = true;
        }
    }

    protected override void OnFrame()
    {
        // Back closes the viewer if something is shown, else it clears the search.
        if (!Keys.BackPressed) return;
        if (shown != null) Close(); else search.Text = "";
    }

    // ---------------------------------------------------------------- the list

    void ShowGroup(string name)
    {
        // Set before the search is cleared, so that a List set off by that change already sees the
        // new group.
        group = name;
        search.Text = "";
        List();
    }

    void List()
    {
        // What is looked for may be in any group.
        var found = search.Text.Length == 0 ? In(group) : All.Where(n => n.Contains(search.Text, StringComparison.OrdinalIgnoreCase));
        names.Clear();
        names.AddRange(found);
        foreach (var old in items.Children) old.Destroy();
        foreach (var name in names)
        {
            var item = itemTemplate.Copy(items);
            item.Name = item.GetBelow<Label>()!.Text = Short(name);
            item.Get<Button>()!.Clicked += () => Show(name);
        }
    }

    /// <summary>The groups of the list: the folders of templates, and the figures.</summary>
    static IEnumerable<string> Groups =>
        [.. Templates.Names.Select(n => Templates.FolderOf(n).Split('/')[0]).Where(f => f != "").Distinct().Order(), Figures];

    public static IEnumerable<string> All => Groups.SelectMany(In);

    static IEnumerable<string> In(string group) =>
        group == Figures ? PictureFiles.AllRigs.Select(r => r.Name).Order(StringComparer.Ordinal) : Templates.In(group);

    /// <summary>The last part of a name: "sleepwalker" of "characters/sleepwalker".</summary>
    static string Short(string name) => name[(name.LastIndexOf('/') + 1)..];

    // ---------------------------------------------------------------- one of them

    public void Show(string name)
    {
        // Close destroys the copy but leaves it in this field, hence OrNull.
        copy.OrNull()?.DestroyNow();
        shown = name;
        lblName.Text = Short(name);
        browser.IsOn = false;
        viewer.IsOn = true;
        copy = Make(name);
        ShowClips(copy.GetBelow<Figure>());
    }

    Node Make(string name)
    {
        // A name that no template bears is taken for a figure's.
        if (!Templates.Exists(name))
        {
            var figure = new Node(name).Add<Figure>();
            figure.Look = name;
            // Fits the figure to a height of 9 but enlarges it at most threefold: height 18 gives
            // 0.5, height 6 gives 1.5, and height 2 gives 3 instead of 4.5. Look is set first, for
            // the bounds depend on it.
            figure.Node.Scale = new(Math.Min(3, 9 / figure.LocalBounds.Height));
            figure.Node.SetParent(world, keepWorldPlace: false);
            return figure.Node;
        }
        var one = Copying.Double(Templates.Get(name));
        // Happens before the copy gets its parent, so the game's components are taken out before
        // it joins the tree on view.
        if (!isLive) Still(one);
        one.SetParent(one.Box is null ? world : screen, keepWorldPlace: false);
        return one;
    }

    /// <summary>Takes the game's components out of a tree, so that nothing changes the sample values.</summary>
    internal static void Still(Node n)
    {
        // The assembly tells the game's components from the engine's, which stay.
        foreach (var component in n.Components)
            if (component.GetType().Assembly == typeof(Gallery).Assembly) component.Destroy();
        foreach (var child in n.Children) Still(child);
    }

    void ShowClips(Figure? figure)
    {
        // Old buttons go before the check, so a template without a figure shows none.
        foreach (var old in clips.Children) old.Destroy();
        if (figure is null || PictureFiles.FindRig(figure.Look) is not { } rig) return;
        foreach (var clip in Clips.Of(rig.Name, rig.Kind).Keys)
        {
            var button = clipTemplate.Copy(clips);
            button.Name = clip;
            button.GetBelow<Label>()!.Text = clip;
            button.Get<Button>()!.Clicked += () => figure.OrNull()?.Play(clip, loop: true);
        }
    }

    void Reload(string _changed)
    {
        if (shown != null) Show(shown);
    }

    // ---------------------------------------------------------------- buttons

    public void Again() => Show(shown!);

    /// <summary>
    /// Wraps at both ends: of five names, -1 from the first gives (0 - 1 + 5) % 5 = 4, the last.
    /// After a search it steps through the matches only.
    /// </summary>
    public void Move(int by) => Show(names[(names.IndexOf(shown!) + by + names.Count) % names.Count]);

    public void Close()
    {
        copy.OrNull()?.Destroy();
        shown = null;
        browser.IsOn = true;
        viewer.IsOn = false;
    }

    public void SwitchLife()
    {
        // Make reads this only while building, so the copy must be made again.
        isLive = !isLive;
        Again();
    }

    public void NextLanguage()
    {
        language = (language + 1) % TextFiles.Folders.Count;
        Texts.Language = TextFiles.Folders.Keys.ElementAt(language);
        // The label names the language until the next Show puts the item's name back.
        lblName.Text = Texts.Language;
    }

    public void NextSize()
    {
        size = (size + 1) % sizes.Length;
        // Without a window, as in a headless run, the screen's size is set directly.
        if (GameWindow.Now is { } window) window.Resize((int)sizes[size].X, (int)sizes[size].Y);
        else Screen.Size = sizes[size];
    }
}
