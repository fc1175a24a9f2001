namespace Grimhold;

/// <summary>Marks a deed with the goal that it brings closer. The content check holds every quest and task against these marks.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class CountsAttribute(object goal, object? target = null) : Attribute
{
    /// <summary>Tells whether the deed counts for a goal and target. Without a target of its own it counts for all of the goal's.</summary>
    public bool Covers(Enum asked, int askedTarget) => goal.Equals(asked) && (target is null || Convert.ToInt32(target) == askedTarget);
}
