using System.Reflection;

namespace Grimhold;

/// <summary>The shortcuts on both sides of the Fight tab and under "More". It knows none of them: each names what it opens.</summary>
public sealed class MenuHomeTabControl : Component
{
    /// <summary>
    /// Opens what a shortcut names, by the opener that is marked with the name; a popup that has none needs nothing but to be shown.
    /// </summary>
    public void Open(string template)
    {
        if (!OpenBy(Main, template) && !OpenBy(GamePopupController.instance, template)) PopupManager.Open(template);
    }

    static bool OpenBy(Component? router, string template)
    {
        var opener = router.OrNull()?.GetType().GetMethods().SingleOrDefault(method =>
            method.GetCustomAttribute<OpensAttribute>()?.Template == template);
        opener?.Invoke(router, BindingFlags.DoNotWrapExceptions, null, [], null);
        return opener is not null;
    }
}
