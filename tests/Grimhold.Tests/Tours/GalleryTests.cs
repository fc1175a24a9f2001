namespace Grimhold.Tests;

public class GalleryTests : WorldTest
{
    /// <summary>Every template and figure can stand alone: it is made, laid out, begun, and gone again without an error.</summary>
    [Fact]
    public void ShowsEverything()
    {
        TestHome.Fresh();
        GameHost.Begin(inGallery: true);
        Play(0.1);
        var gallery = Scene.Single<Gallery>()!;
        var errors = new List<string>();
        string shown = "";
        void Hear(string error) => errors.Add($"{shown}: {error}");
        Log.Failed += Hear;
        foreach (var name in Gallery.All)
        {
            gallery.Show(shown = name);
            Play(0.05);
        }
        gallery.Close();
        Frame();
        Log.Failed -= Hear;
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }
}
