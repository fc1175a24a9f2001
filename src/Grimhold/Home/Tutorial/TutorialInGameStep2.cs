namespace Grimhold;

/// <summary>The lesson in which a finger on the street leads the heroes' shots.</summary>
public sealed class TutorialInGameStep2 : BattleHint
{
    public Node street;

    protected override Node? Target => street;
}
