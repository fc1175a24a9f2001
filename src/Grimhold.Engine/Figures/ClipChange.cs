namespace Grimhold.Engine;

/// <summary>
/// What a clip can change of a part, as a difference from the drawn picture. The number is its place among the eight
/// numbers that a part has in every sample: the first five are blended and added, the others jump.
/// </summary>
enum ClipChange { X, Y, Turn, Size, Tall, Show, Layer }
