namespace Grimhold;

/// <summary>What a feature grants for a won stage, beside the stage's own money and gifts. Such classes are found by their type.</summary>
public abstract class StageGain : Hook
{
    /// <summary>Grants it in the frame of the win, and answers its picture and amount; none if there is nothing these days.</summary>
    public abstract (Sprite Picture, int Amount)? Grant();
}
