namespace Grimhold.Engine;

/// <summary>A component that shows one picture, which others may exchange, frame by frame for example.</summary>
public interface IShowsSprite { Sprite? Sprite { get; set; } }
