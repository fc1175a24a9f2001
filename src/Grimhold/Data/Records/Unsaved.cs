namespace Grimhold;

/// <summary>
/// The level and evolution of somebody whom no save knows: definitions, previews, and those who fight for one battle only.
/// </summary>
public sealed class Unsaved : IGrows
{
    public int level { get; set; }
    public int evolutionLevel { get; set; }
}
