namespace Grimhold;

/// <summary>
/// The things that can become of an ad. Every showing ends with Hidden or DisplayFailed; RewardReceived comes before that.
/// </summary>
public enum AdNotice { Loaded, LoadFailed, DisplayFailed, RewardReceived, Hidden }
