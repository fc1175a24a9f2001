namespace Grimhold;

/// <summary>
/// Allows a static field to change, which the compiler refuses otherwise. It is only for what does not depend on the save or on play.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Event)]
public sealed class LastingAttribute(string why) : Attribute
{
    public string Why => why;
}
