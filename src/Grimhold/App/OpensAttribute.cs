namespace Grimhold;

/// <summary>
/// Marks the operation of <see cref="MainController"/> or <see cref="GamePopupController"/> that opens a popup or scene, so that
/// a shortcut which names it in <c>opens</c> goes the same way as code does.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OpensAttribute(string template) : Attribute
{
    public string Template => template;
}
