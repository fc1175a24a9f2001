namespace Grimhold;

/// A side in a duel.
public enum PvpHeroType { Player, Opponent }
