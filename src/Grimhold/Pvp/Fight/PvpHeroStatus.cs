namespace Grimhold;

/// <summary>The things that a fighter or his pet can be about. That he is dead says <see cref="MainHeroStatus"/>.</summary>
public enum PvpHeroStatus { Idle = 1, FindOpponent, Moving, Attack }
