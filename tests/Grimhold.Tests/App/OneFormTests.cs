/*
 * Guards the uniform look of texts and stat icons. One test puts a single label on a canvas and
 * lets OneForm.Find judge it, which gives null or a text that names the fault; the other gathers
 * term and icon pairs from ItemStats and the template files.
 */
using System.Xml.Linq;

namespace Grimhold.Tests;

public class OneFormTests() : AppTest(boot: true)
{
    [Theory]
    [InlineData("Ends in 23:59:59", null)]
    [InlineData("Ends in <color=yellow>47:59:59</color>", "should tell the days")]
    [InlineData("335.61K, 9999, 2026-03-05 14:25, 10000%, 10000 %", null)]
    [InlineData("It is kept here: \u200b/home\u200b/save\u200b.damaged-20260305-142500\u200b.sqlite", null)]
    [InlineData("+30815 Bonus", "should be short")]
    [InlineData("Nightcap Lane", "without its city")]
    public void TellsWhatReadsDifferentlyElsewhere(string text, string? fault)
    {
        var node = new Node("label");
        node.Add<Box>();
        node.Add<Label>().Text = text;
        node.SetParent(Scene.Add(Canvas.Make("canvas")), keepWorldPlace: false);
        if (fault is null) Assert.Null(OneForm.Find());
        else Assert.Contains(fault, OneForm.Find());
    }

    /// <summary>The sign that stands beside a stat on an item's page stands there everywhere.</summary>
    [Fact]
    public void AStatHasOneSign()
    {
        // A set keeps equal pairs once, so a term that is left twice has two different pictures.
        var signs = Enum.GetValues<GameStatType>().Select(ItemStats.FaceOf).Select(face => (face.Term, face.Picture)).ToHashSet();
        // Only terms that belong to a stat are gathered; other terms may stand beside any icon.
        foreach (var file in Directory.GetFiles(Path.Combine(ContentFiles.Source!, "templates"), "*.xml", SearchOption.AllDirectories))
            foreach (var element in XDocument.Load(file).Descendants())
                if (element.Attribute("term")?.Value is { } term && element.Attribute("icon")?.Value is { } icon
                    && signs.Any(sign => sign.Term == term))
                    signs.Add((term, $"ui/{icon}"));
        Assert.Equal([], signs.GroupBy(sign => sign.Term).Where(same => same.Count() > 1).Select(same => same.Key));
    }
}
