namespace Grimhold;

/// <summary>A row of stars: shows as many of its children as there are stars.</summary>
public sealed class ItemStarUI : Component
{
    public void SetStar(int numbStar)
    {
        for (int i = 0; i < Node.ChildCount; i++) Node.Child(i).IsOn = i < numbStar;
    }
}
