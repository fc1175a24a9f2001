namespace Grimhold;

/// <summary>The button with a boss's head, in the row from which he is chosen.</summary>
public sealed class BossIconUI : Component
{
    public Node chosenObj, lockObj;
}
