namespace Grimhold;

/// <summary>The two sides of a duel.</summary>
public enum PvpHeroType { Player, Opponent }
