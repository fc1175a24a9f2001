namespace Grimhold.Engine;

/// Something whose pixels the atlas brings into a texture when it is drawn.
interface IPictured
{
    Cell? Cell { get; set; }

    /// Waits for being loaded.
    bool IsWanted { get; set; }

    /// Pixels to the design pixel, or 0 if they were made for the window as it is.
    float PixelScale { get; }

    /// Transparent pixels that the cell takes in on each side, so that turned edges stay smooth.
    int Edge { get; }

    /// Continues its edges beyond them, so that tiles meet without a seam.
    bool Extends { get; }

    /// On any thread. Whoever asked gives the pixels back.
    Pixels Read();
}
