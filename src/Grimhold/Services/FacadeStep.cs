namespace Grimhold;

/// <summary>What a feature does when the services of the system can be asked: at every start, and when stand-ins come.</summary>
public abstract class FacadeStep : Hook
{
    public abstract void Run();
}
