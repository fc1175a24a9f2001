namespace Grimhold;

/// Adds up what the heroes' shots have done.
public sealed class HeroStatManager
{
    static readonly HeroStatManager instance = new();
    public static HeroStatManager GetInstance() => instance;

    public long totolDamage;
}
