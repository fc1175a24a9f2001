namespace Grimhold;

/// <summary>Adds up what the heroes' shots have done.</summary>
public sealed class HeroStatManager : Store<HeroStatManager>
{
    public double totolDamage;
}
