namespace Grimhold;

/// <summary>One of the home screen's tabs. What it shows is a template of its own, made when the tab first opens.</summary>
public sealed class HomeTabUI : Component
{
    /// <summary>The template.</summary>
    [Names("template")] public string content = "";

    /// <summary>Begins anew with every visit.</summary>
    public bool destroyTab;

    [NotCopied] public Node? tabOBj;

    public bool HasContent => Templates.Exists(content);

    protected override void OnEnabled()
    {
        if (tabOBj.OrNull() is null && HasContent) tabOBj = Templates.Get(content).Copy(Node);
    }

    protected override void OnDisabled()
    {
        if (destroyTab) tabOBj.OrNull()?.Destroy();
    }
}
