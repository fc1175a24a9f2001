namespace Grimhold.Engine;

/// Shows one picture that others may exchange, frame by frame for example.
public interface IShowsSprite { Sprite? Sprite { get; set; } }
