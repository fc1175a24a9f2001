namespace Grimhold.Engine;

/// <summary>Tells which pictures it will show, so that they can be read before.</summary>
public interface IUsesSprites { void AddSprites(ICollection<Sprite> to); }
