namespace Grimhold.Engine;

/// <summary>The layers that decide what lies over what, before order and depth are asked.</summary>
public enum SortingLayer
{
    Background = -1,
    Default = 0,
    /// <summary>The layer of screens and HUD.</summary>
    Canvas = 1,
    UI = 2,
    Cover = 3,
}
