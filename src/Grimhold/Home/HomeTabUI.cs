namespace Grimhold;

/// <summary>One of the home screen's tabs. What it shows is a template of its own, made when the tab first opens.</summary>
public sealed class HomeTabUI : Component
{
    /// <summary>The template of the page that the tab shows.</summary>
    [Names("template")] public string content = "";

    /// <summary>Set it for a page that begins anew with every visit.</summary>
    public bool destroyTab;

    [NotCopied] public Node? tabOBj;

    MadeFrom made;

    /// <summary>The page that this tab shows. It is made now if there is none yet, or if the one from before is outdated.</summary>
    public Node Content
    {
        get
        {
            if (made == MadeFrom.Now && tabOBj.OrNull() is { } kept) return kept;
            var template = Templates.Get(content); // a developer's typo throws here, and leaves the old page
            tabOBj.OrNull()?.DestroyNow();
            made = MadeFrom.Now;
            return tabOBj = template.Copy(Node);
        }
    }

    protected override void OnEnabled()
    {
        _ = Content;
        Templates.Changed += Follow;
    }

    /// <summary>A developer sees at once what he has changed in the open tab.</summary>
    void Follow(string _template)
    {
        if (IsActiveAndOn) _ = Content;
    }

    protected override void OnDisabled()
    {
        Templates.Changed -= Follow;
        if (destroyTab) tabOBj.OrNull()?.Destroy();
    }
}
