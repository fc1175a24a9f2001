namespace Grimhold;

/// <summary>Remembers what defeats have taught, and what the player has just asked to be shown.</summary>
public sealed class DefeatLessons : Store<DefeatLessons>
{
    const string Heard = "defeat.tips";
    /// <summary>How much more often a player hears of what he has overlooked, and the age of a tip that he has never heard.</summary>
    const int Overlooked = 3, Unheard = 20;

    /// <summary>
    /// The tips that were told; the one told last comes last. The next evening goes on from there: else each would begin with the same few.
    /// </summary>
    readonly List<DefeatTip> told = [.. Prefs.GetText(Heard).Split(' ').Select(tip => Enum.TryParse(tip, out DefeatTip known) ? known : 0)
        .Where(Enum.IsDefined).Distinct()];

    DefeatTip asked;

    /// <summary>The row of the battle item that the tip is about.</summary>
    public int ItemRow { get; private set; }

    /// <summary>The hero whom the home screen shows first.</summary>
    public CharacterModel? Hero { get; set; }

    /// <summary>The tip that the home screen shall follow, by opening what it is about.</summary>
    public DefeatTip AtHome { get; set; }

    /// <summary>
    /// Chooses a tip of those that would help, in the order of their worth: that which the player has not heard for longest.
    /// </summary>
    /// <param name="overlooked">Those of them that would help by far the most.</param>
    public DefeatTip Tell(IReadOnlyCollection<DefeatTip> useful, IReadOnlyCollection<DefeatTip>? overlooked = null)
    {
        var tip = useful.MaxBy(one => Age(one) * (overlooked?.Contains(one) == true ? Overlooked : 1));
        told.Remove(tip);
        told.Add(tip);
        Prefs.SetText(Heard, string.Join(' ', told));
        return tip;
    }

    /// <summary>How many tips were told since this one.</summary>
    int Age(DefeatTip tip) => told.IndexOf(tip) is >= 0 and var at ? told.Count - 1 - at : Unheard;

    /// <summary>Lets the next try begin with a tip.</summary>
    public void ShowInBattle(DefeatTip tip, int itemRow)
    {
        asked = tip;
        ItemRow = itemRow;
    }

    /// <summary>Takes the tip with which the battle shall begin, once. What was asked for at home is forgotten over it.</summary>
    public DefeatTip TakeAsked()
    {
        var tip = asked;
        asked = AtHome = DefeatTip.None;
        return tip;
    }
}
