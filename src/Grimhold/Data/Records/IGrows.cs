namespace Grimhold;

/// <summary>What has a level and an evolution: the saved row of a hero, an ally or a pet.</summary>
public interface IGrows
{
    int level { get; set; }
    /// <summary>The evolution, counted from 1.</summary>
    int evolutionLevel { get; set; }
}
