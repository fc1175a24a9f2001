namespace Grimhold;

/// <summary>
/// Says when a lesson of the home screen begins; usually a small class inside the <see cref="Lesson"/> that its template carries.
/// </summary>
public abstract class DueLesson([Names("template")] string template) : Hook
{
    public string Template => template;

    /// <summary>Only asks: it is asked again and again.</summary>
    public abstract bool IsDue { get; }

    /// <summary>
    /// It explains a screen and begins whenever that is open and no popup covers it. Of the other lessons, which lead the player
    /// somewhere, one begins when he comes home.
    /// </summary>
    public virtual bool IsOfScreen => false;

    /// <summary>It has ended or was skipped, on this save.</summary>
    public bool IsLearnt
    {
        get => Property.GetInt(key) == 1;
        set => Property.SetInt(key, value ? 1 : 0);
    }

    readonly string key = $"lesson.{template}";

    /// <summary>The player has come home. If he has found it out by himself, the chain moves on here.</summary>
    public virtual void CatchUp() { }

    /// <summary>Just before it begins.</summary>
    public virtual void Prepare() { }
}
