namespace Grimhold;

/// <summary>What the top bar can show.</summary>
public enum BarMoney { Coins, Gems, ResearchPoints, Scrap, Tokens, VipTokens, Stamina }
