namespace Grimhold.Engine;

/// What lies over what, before order and depth are asked.
public enum SortingLayer
{
    Background = -1,
    Default = 0,
    /// Screens and HUD.
    Canvas = 1,
    UI = 2,
    Cover = 3,
}
