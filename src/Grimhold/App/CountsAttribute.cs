namespace Grimhold;

/// <summary>On a deed: the goal that it brings closer. The content check holds every quest and task against these.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class CountsAttribute(object goal, object? target = null) : Attribute
{
    /// <summary>Without a target it stands for all of the goal's targets.</summary>
    public bool Covers(Enum asked, int askedTarget) => goal.Equals(asked) && (target is null || Convert.ToInt32(target) == askedTarget);
}
