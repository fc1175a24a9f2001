namespace Grimhold;

public static class StringExtensions
{
    /// <summary>The name of the picture that a path stands for: "Assets/Resources/Level/a.png" is "Level/a".</summary>
    public static string RemoveRedundantResourceLink(this string path) =>
        path.Replace("Assets/Resources/", "").Replace(".png", "").Replace(".prefab", "");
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
