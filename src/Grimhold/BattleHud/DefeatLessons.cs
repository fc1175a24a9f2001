namespace Grimhold;

/// <summary>Remembers what defeats have taught since the game began, and what the player has just asked to be shown.</summary>
public sealed class DefeatLessons : Store<DefeatLessons>
{
    /// <summary>The tips that were told; the one told last comes last.</summary>
    readonly List<DefeatTip> told = [];

    DefeatTip asked;

    /// <summary>The row of the battle item that the tip is about.</summary>
    public int ItemRow { get; private set; }

    /// <summary>The hero whom the home screen shows first.</summary>
    public CharacterModel? Hero { get; set; }

    /// <summary>The tip that the home screen shall follow: it opens the squad, the rewards for stars or an old stage.</summary>
    public DefeatTip AtHome { get; set; }

    /// <summary>
    /// Chooses a tip of those that would help, in the order of their worth: that which the player has not heard for longest.
    /// </summary>
    public DefeatTip Tell(IReadOnlyCollection<DefeatTip> useful)
    {
        var tip = useful.MinBy(told.IndexOf);
        told.Remove(tip);
        told.Add(tip);
        return tip;
    }

    /// <summary>Lets the next try begin with a tip.</summary>
    public void ShowInBattle(DefeatTip tip, int itemRow)
    {
        asked = tip;
        ItemRow = itemRow;
    }

    /// <summary>Takes the tip with which the battle shall begin, once.</summary>
    public DefeatTip TakeAsked()
    {
        var tip = asked;
        asked = DefeatTip.None;
        return tip;
    }
}
