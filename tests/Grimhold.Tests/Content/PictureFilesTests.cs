/*
 * Looks up pictures by name through PictureFiles.Find and checks what it returns: size, pixel
 * bounds, readable pixels, and null for an unknown name. The animation test starts from each first
 * frame in PictureFiles.All and finds the later frames by number.
 */
namespace Grimhold.Tests.Content;

public class PictureFilesTests
{
    [Theory]
    [InlineData("ui/panel", 400, 400, 780, 780)]
    [InlineData("backgrounds/castle_wall", 1080, 600, 1350, 600)]
    [InlineData("backgrounds/zone_07/back", 1080, 1920, 1350, 560)]
    [InlineData("backgrounds/zone_07/front", 1080, 1920, 1350, 1560)]
    [InlineData("characters/hollow_king", 600, 610, 900, 1000)]
    [InlineData("items/weapon_moon_sword/held", 300, 340, 200, 300)]
    public void FindsPictures(string name, float width, float height, int leastPixelWidth, int leastPixelHeight)
    {
        var picture = PictureFiles.Find(name);
        Assert.NotNull(picture);
        Assert.Equal(new(width, height), picture.Size);
        // Scale is pixels per unit of size, so the upper bound is the size times Scale, and the
        // lower one keeps the picture sharp: 780 pixels over a width of 400 need a Scale of at
        // least 1.95.
        Assert.InRange(picture.PixelWidth, leastPixelWidth, (int)(width * picture.Scale));
        Assert.InRange(picture.PixelHeight, leastPixelHeight, (int)(height * picture.Scale));
        // The caller owns the buffer, four bytes to a pixel.
        var pixels = new byte[picture.PixelWidth * picture.PixelHeight * 4];
        PictureFiles.Read(picture, pixels);
        Assert.Contains(pixels, b => b != 0);
    }

    [Fact]
    public void GivesNoneForAnUnknownName() => Assert.Null(PictureFiles.Find("ui/no_such_picture"));

    /// <summary>Otherwise an effect would jump from its first frame to the second.</summary>
    [Fact]
    public void FramesOfAnEffectLieOnTheSameSpot()
    {
        foreach (var first in PictureFiles.All.Where(p => p.Name.StartsWith("effects/") && p.Name.EndsWith("_1")))
            for (int i = 2; PictureFiles.Find($"{first.Name[..^1]}{i}") is { } frame && frame.Size == first.Size; i++)
                Assert.True(first.Pivot == frame.Pivot, frame.Name);
    }
}
