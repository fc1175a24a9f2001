namespace Grimhold;

/// <summary>The battle that runs, as far as it changes what heroes are worth.</summary>
public interface IBattleground
{
    /// <summary>Tells whether it is the endless road, which asks more of heroes, and makes more of them.</summary>
    bool IsEndless { get; }

    /// <summary>The highest level of the heroes on the wall.</summary>
    int HighestLevel { get; }
}
