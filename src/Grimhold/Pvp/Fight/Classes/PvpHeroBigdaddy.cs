namespace Grimhold;

/// <summary>A fighter whose keg bursts far wider here than on the street.</summary>
public sealed class PvpHeroBigdaddy : PvpHeroCommando
{
    protected override float RadiusOf(SkillModel skill) => 5;
}
