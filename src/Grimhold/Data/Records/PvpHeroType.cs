namespace Grimhold;

/// <summary>A side in a duel.</summary>
public enum PvpHeroType { Player, Opponent }
