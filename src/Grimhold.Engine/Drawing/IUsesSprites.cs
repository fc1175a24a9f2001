namespace Grimhold.Engine;

/// Tells which pictures it will show, so that they can be read before.
interface IUsesSprites { void AddSprites(ICollection<Sprite> to); }
