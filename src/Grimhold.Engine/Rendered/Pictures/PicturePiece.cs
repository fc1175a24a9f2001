namespace Grimhold.Engine;

/// <summary>Stored pixels and the place of their upper left corner in the picture, in pixels.</summary>
public readonly record struct PicturePiece(FilePart Pixels, int X, int Y, int Width, int Height);
