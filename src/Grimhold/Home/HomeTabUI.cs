namespace Grimhold;

/// <summary>One of the home screen's tabs. What it shows is a template of its own, made when the tab first opens.</summary>
public sealed class HomeTabUI : Component
{
    /// <summary>The template of the page that the tab shows.</summary>
    [Names("template")] public string content = "";

    /// <summary>Set it for a page that begins anew with every visit.</summary>
    public bool destroyTab;

    [NotCopied] public Node? tabOBj;

    string language = "";

    /// <summary>
    /// The tab's page. It is made now if the tab hasn't been open yet in this language: labels that code has filled don't follow a change.
    /// </summary>
    public Node Content
    {
        get
        {
            if (language != Texts.Language) tabOBj.OrNull()?.DestroyNow();
            language = Texts.Language;
            return tabOBj = tabOBj.OrNull() ?? Templates.Get(content).Copy(Node);
        }
    }

    protected override void OnEnabled() => _ = Content;

    protected override void OnDisabled()
    {
        if (destroyTab) tabOBj.OrNull()?.Destroy();
    }
}
