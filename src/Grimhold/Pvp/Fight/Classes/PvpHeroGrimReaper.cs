namespace Grimhold;

/// <summary>A fighter whose cut has the timing of a thrust; she gathers strength for it, and it is wider.</summary>
public sealed class PvpHeroGrimReaper : PvpHeroRedEyes;
