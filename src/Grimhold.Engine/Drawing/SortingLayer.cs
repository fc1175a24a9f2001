namespace Grimhold.Engine;

/// <summary>What lies over what, before order and depth are asked.</summary>
public enum SortingLayer
{
    Background = -1,
    Default = 0,
    /// <summary>Screens and HUD.</summary>
    Canvas = 1,
    UI = 2,
    Cover = 3,
}
