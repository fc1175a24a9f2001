namespace Grimhold;

/// <summary>
/// Says when a lesson of the home screen begins; usually a small class inside the <see cref="Lesson"/> that its template carries.
/// </summary>
public abstract class DueLesson([Names("template")] string template) : Hook
{
    public string Template => template;

    /// <summary>Tells whether the lesson should begin now. It only asks, for it is asked again and again.</summary>
    public abstract bool IsDue { get; }

    /// <summary>
    /// Tells whether the lesson explains a screen: then it begins whenever that is open and no popup covers it. Of the other lessons, which
    /// lead the player somewhere, one begins when he comes home.
    /// </summary>
    public virtual bool IsOfScreen => false;

    /// <summary>Tells whether the lesson has ended or was skipped on this save.</summary>
    public bool IsLearnt
    {
        get => Property.GetInt(key) == 1;
        set => Property.SetInt(key, value ? 1 : 0);
    }

    readonly string key = $"lesson.{template}";

    /// <summary>
    /// Called when the player has come home. If he has found out by himself what the lesson teaches, the chain moves on here.
    /// </summary>
    public virtual void CatchUp() { }

    /// <summary>Called just before the lesson begins.</summary>
    public virtual void Prepare() { }
}
