namespace Grimhold.Engine;

/// <summary>Shows one picture that others may exchange, frame by frame for example.</summary>
public interface IShowsSprite { Sprite? Sprite { get; set; } }
