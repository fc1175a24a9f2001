namespace Grimhold;

/// <summary>Adds up what the heroes' shots have done.</summary>
public sealed class HeroStatManager
{
    static readonly HeroStatManager instance = new();
    public static HeroStatManager GetInstance() => instance;

    public long totolDamage;
}
