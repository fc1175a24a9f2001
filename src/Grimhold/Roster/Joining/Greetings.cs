using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Heroes, allies and pets who have joined and are still to be greeted. Their names reach the save together with them, so whoever
/// closes the game greets them the next time; from the moment in which a greeting opens it is never shown again.
/// </summary>
public sealed class Greetings : Store<Greetings>
{
    const string WaitingKey = "greetings.due";

    /// <summary>
    /// The key under which the save remembers whom the player has met. Allies and pets leave for fusions, and one of their kind who comes
    /// later is no stranger.
    /// </summary>
    const string MetKey = "greetings.met";

    readonly record struct Newcomer(BonusItems.BonusItemType Kind, int Id)
    {
        /// <summary>The hero, ally or pet as the player has him; none if he has left again.</summary>
        public CharacterModel? Owned
        {
            get
            {
                int id = Id;
                return Kind switch
                {
                    MainHero => Profile.GetMainHeroWithId(id),
                    AllyHero => AllyRoster.All.Find(ally => ally.charID == id),
                    Pet => PetManager.GetInstance().listPet.Find(pet => pet.petDBModel.petID == id)?.characterModel,
                    _ => null
                };
            }
        }

        public override string ToString() => $"{Kind}:{Id}";
    }

    List<Newcomer> waiting = [], met = [];

    public bool AreDue => waiting.Count > 0;

    /// <summary>The real time at which the last one came; before all times if that was before the start.</summary>
    public double CameAt { get; private set; } = double.NegativeInfinity;

    protected override void Load()
    {
        waiting = [.. Read(WaitingKey).Where(one => one.Owned is not null)];
        met = Read(MetKey);
    }

    /// <summary>Tells whether the player has none like him, and never had. It is to be asked before the reward is given.</summary>
    public bool IsStranger(Reward reward) =>
        reward.Kind is MainHero or AllyHero or Pet && new Newcomer(reward.Kind, reward.Id) is { Owned: null } one && !met.Contains(one);

    /// <summary>Notes that somebody is the player's now, and waits to be greeted.</summary>
    public void Add(Reward reward)
    {
        var one = new Newcomer(reward.Kind, reward.Id);
        waiting.Add(one);
        met.Add(one);
        CameAt = GameTime.Real;
        Write(WaitingKey, waiting);
        Write(MetKey, met);
    }

    public bool Awaits(Reward reward) => waiting.Contains(new(reward.Kind, reward.Id));

    /// <summary>Takes those whose turn it is to be greeted: a hero alone, then all allies and pets at once.</summary>
    public List<CharacterModel> Take()
    {
        var next = waiting.FindIndex(one => one.Kind == MainHero) is >= 0 and var hero ? waiting.GetRange(hero, 1) : [.. waiting];
        waiting.RemoveAll(next.Contains);
        Write(WaitingKey, waiting);
        return [.. next.Select(one => one.Owned).OfType<CharacterModel>()];
    }

    /// <summary>Greets nobody who is there already, for scripts, whose player has had his squad for long.</summary>
    public void Forgo()
    {
        waiting.Clear();
        Write(WaitingKey, waiting);
    }

    static void Write(string key, List<Newcomer> list) => Property.SetText(key, string.Join(' ', list));

    static List<Newcomer> Read(string key)
    {
        List<Newcomer> found = [];
        foreach (var word in Property.GetText(key).Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (word.Split(':') is [var kind, var id] && Enum.TryParse<BonusItems.BonusItemType>(kind, out var known)
                && int.TryParse(id, out int number)) found.Add(new(known, number));
            else Log.Once($"the saved value \"{key}\" names nobody by \"{word}\"");
        return found;
    }
}
