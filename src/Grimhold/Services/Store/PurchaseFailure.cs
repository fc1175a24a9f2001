namespace Grimhold;

/// <summary>Why a purchase brings nothing. After Pending and Interrupted it still comes.</summary>
public enum PurchaseFailure { Cancelled, Refused, Unavailable, Pending, Interrupted }
