namespace Grimhold.Engine;

/// <summary>Something whose pixels the atlas brings into a texture when it is drawn.</summary>
interface IPictured
{
    Cell? Cell { get; set; }

    /// <summary>Waits for being loaded.</summary>
    bool IsWanted { get; set; }

    /// <summary>What reading takes, in pixels of a stored picture.</summary>
    int Work { get; }

    /// <summary>Pixels to the design pixel, or 0 if they were made for the window as it is.</summary>
    float PixelScale => 0;

    /// <summary>Transparent pixels that the cell takes in on each side, so that turned edges stay smooth.</summary>
    int Edge => 0;

    /// <summary>Continues its edges beyond them, so that tiles meet without a seam.</summary>
    bool Extends => false;

    /// <summary>On any thread. Whoever asked gives the pixels back.</summary>
    Pixels Read();
}
