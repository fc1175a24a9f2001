namespace Grimhold;

/// <summary>
/// A check of the content: every text of a template has the room it needs, in every language; also what is still hidden, each part for
/// itself.
/// </summary>
sealed class TextFitRule : ContentRule
{
    public override void Check(ContentCheck check)
    {
        Texts.Source = TextFiles.Find;
        foreach (var name in Templates.Names)
        {
            var template = Templates.Get(name);
            if (template.GetBelow<Label>(inactive: true) is null) continue;
            var shown = Show(template);
            World.Now.Frame(0);
            foreach (var language in TextFiles.Folders.DistinctBy(l => l.Value).Select(l => l.Key))
            {
                Texts.Language = language;
                World.Now.EndFrame();
                Report(TextFit.Find());
                foreach (var hidden in Hidden(shown).ToList())
                {
                    hidden.IsOn = true;
                    World.Now.EndFrame();
                    Report(TextFit.Find(hidden));
                    hidden.IsOn = false;
                }

                void Report(List<TextFit.Fault> faults)
                {
                    foreach (var (label, what) in faults)
                        check.Fault($"templates/{Templates.FolderOf(name)}{name}.xml", 0,
                            $"{language}: \"{label.Text}\" in {label.Node.Path} {what}");
                }
            }
            shown.DestroyNow();
        }
    }

    /// <summary>Makes a template's tree without the game's components, which would change the sample values.</summary>
    static Node Show(Node template)
    {
        var shown = Copying.Double(template);
        Gallery.Still(shown);
        if (shown.Box is not { } box) return Scene.Add(shown);
        var canvas = Scene.Add(Canvas.Make("canvas"));
        shown.SetParent(canvas, keepWorldPlace: false);
        if (box.AnchorMin == box.AnchorMax && box.SizeDelta == new Vector2(100)) box.Stretch(); // as large as its user likes
        return canvas;
    }

    static IEnumerable<Node> Hidden(Node n) => n.Children.SelectMany(child => child.IsOn ? Hidden(child) : [child]);
}
