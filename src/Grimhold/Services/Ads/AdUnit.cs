namespace Grimhold;

/// <summary>The kinds of ads: one that the player asks for and that pays, one between two screens, and the strip at the top.</summary>
public enum AdUnit { Rewarded, Interstitial, Banner }
