namespace Grimhold;

/// <summary>The boards, by the numbers that the server knows them by.</summary>
public enum TopUserType { Star = 1, Level, CombatPower }
