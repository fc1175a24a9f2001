namespace Grimhold;

/// <summary>What becomes of an ad. Every showing ends with Hidden or DisplayFailed; RewardReceived comes before that.</summary>
public enum AdNotice { Loaded, LoadFailed, DisplayFailed, RewardReceived, Hidden }
