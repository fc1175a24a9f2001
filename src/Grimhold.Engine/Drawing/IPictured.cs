namespace Grimhold.Engine;

/// <summary>Something whose pixels the atlas brings into a texture when it is drawn.</summary>
interface IPictured
{
    Cell? Cell { get; set; }

    /// <summary>Whether the picture waits for being loaded.</summary>
    bool IsWanted { get; set; }

    /// <summary>The work that reading the picture takes, in pixels of a stored picture.</summary>
    int Work { get; }

    /// <summary>The number of pixels to the design pixel, or 0 if they were made for the window as it is.</summary>
    float PixelScale => 0;

    /// <summary>The number of transparent pixels that the cell takes in on each side, so that turned edges stay smooth.</summary>
    int Edge => 0;

    /// <summary>Whether the picture continues its edges beyond them, so that tiles meet without a seam.</summary>
    bool Extends => false;

    /// <summary>Reads the pixels, on any thread. Whoever asked gives them back.</summary>
    Pixels Read();
}
