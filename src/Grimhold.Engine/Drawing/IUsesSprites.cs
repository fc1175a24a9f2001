namespace Grimhold.Engine;

/// <summary>A component that tells which pictures it will show, so that they can be read before.</summary>
public interface IUsesSprites { void AddSprites(ICollection<Sprite> to); }
