namespace Grimhold;

/// <summary>What a feature does at every start, when the save is read and the day has begun. A store that only reads needs none.</summary>
public abstract class StartStep : Hook
{
    public abstract void Run();
}
