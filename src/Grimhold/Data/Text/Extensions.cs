using System.Globalization;

namespace Grimhold;

public static class StringExtensions
{
    /// <summary>"Assets/Resources/Level/a.png" is the picture "Level/a".</summary>
    public static string RemoveRedundantResourceLink(this string path) =>
        path.Replace("Assets/Resources/", "").Replace(".png", "").Replace(".prefab", "");

    public static DateTime ToDate(this string text, string format) => DateTime.ParseExact(text, format, CultureInfo.InvariantCulture);
}

public static class ShufferList
{
    public static void ShuffleMe<T>(this IList<T> list) => OstrelHelper.Shuffle(list);
}

public static class TransformExtensions
{
    public static void ClearChilds(this Node node)
    {
        foreach (var child in node.Children) child.Destroy();
    }
}
