namespace Grimhold;

/// <summary>What defeats have taught since the game began, and what the player has just asked to be shown.</summary>
public sealed class DefeatLessons : Store<DefeatLessons>
{
    /// <summary>The one told last comes last.</summary>
    readonly List<DefeatTip> told = [];

    DefeatTip asked;

    /// <summary>The row of the battle item that the tip is about.</summary>
    public int ItemRow { get; private set; }

    /// <summary>Whom the home screen shows first.</summary>
    public CharacterModel? Hero { get; set; }

    /// <summary>Of what would help, in the order of its worth, that which the player has not heard for longest.</summary>
    public DefeatTip Tell(IReadOnlyCollection<DefeatTip> useful)
    {
        var tip = useful.MinBy(told.IndexOf);
        told.Remove(tip);
        told.Add(tip);
        return tip;
    }

    /// <summary>The next try begins with it.</summary>
    public void ShowInBattle(DefeatTip tip, int itemRow)
    {
        asked = tip;
        ItemRow = itemRow;
    }

    /// <summary>Once.</summary>
    public DefeatTip TakeAsked()
    {
        var tip = asked;
        asked = DefeatTip.None;
        return tip;
    }
}
