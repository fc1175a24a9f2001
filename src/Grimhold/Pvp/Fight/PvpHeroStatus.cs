namespace Grimhold;

/// <summary>What a fighter or his pet is about. That he is dead says <see cref="MainHeroStatus"/>.</summary>
public enum PvpHeroStatus { Idle = 1, FindOpponent, Moving, Attack }
