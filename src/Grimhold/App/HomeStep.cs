namespace Grimhold;

/// <summary>What a feature does whenever the home screen has opened, before lessons and popups come.</summary>
public abstract class HomeStep : Hook
{
    public abstract void Run();
}
