namespace Grimhold.Bench;

/// <summary>A team for duels: heroes with their weapons and slots, and nothing else.</summary>
sealed record DuelTeam(string Stage, int SkillLevel, DuelTeam.Member[] Members)
{
    public sealed record Member(int Hero, int Level, int Evolution, int Weapon, int WeaponLevel, int WeaponEvolution, int Slot);

    /// <summary>Usual squads of players at stages 65, 150 and 300, on the slots where a new team stands.</summary>
    public static readonly DuelTeam[] Usual =
    [
        new("7 5", 6, [new(3, 80, 3, 3, 36, 1, 1), new(4, 84, 3, 10, 26, 1, 5), new(5, 88, 4, 8, 36, 1, 9), new(6, 86, 4, 7, 38, 2, 13)]),
        new("15 10", 13,
            [new(5, 160, 5, 15, 38, 2, 1), new(6, 155, 5, 20, 36, 1, 5), new(7, 159, 6, 15, 36, 1, 9), new(8, 157, 5, 22, 36, 1, 13)]),
        new("30 10", 26,
            [new(8, 281, 6, 23, 36, 1, 1), new(9, 281, 7, 23, 36, 1, 5), new(10, 283, 7, 23, 36, 1, 9), new(11, 290, 8, 24, 36, 1, 13)]),
    ];

    /// <summary>Draws any four heroes on any slots, with weapons of stage 150 and the skills that an opponent has.</summary>
    public static DuelTeam Draw(Random dice)
    {
        int[] heroes = [.. Enumerable.Range(1, Arena.LastHero)], slots = [.. Enumerable.Range(0, Arena.Slots)],
            weapons = [11, 13, 14, 15, 16, 17, 18];
        dice.Shuffle(heroes);
        dice.Shuffle(slots);
        return new("15 10", 1,
            [.. heroes.Zip(slots, (hero, slot) => new Member(hero, 158, 5, weapons[dice.Next(weapons.Length)], 36, 1, slot)).Take(4)]);
    }

    /// <summary>The same heroes one behind the other in the second row, in the order of what their weapons do in a second.</summary>
    public DuelTeam InFile(bool bestInFront) => this with
    {
        Members = [.. Members.OrderBy(m => Firepower(m.Weapon)).Select((m, i) => m with { Slot = bestInFront ? 4 + i : 7 - i })]
    };

    static float Firepower(int weapon) => Game.GetItemWithId(weapon)!.evolutionList[0] is var row ? row.damage * row.atkRate : 0;

    /// <summary>Makes it the player's team.</summary>
    public void Own()
    {
        ProgressCommand.Make($"{Stage} {string.Join(' ', Members.Select(m => $"{m.Hero}:{m.Level}:{m.Evolution}"))}");
        foreach (var m in Members) Fights.Arm(m.Hero, SkillLevel, m.Weapon, m.WeaponLevel, m.WeaponEvolution);
        PvpTeamManager.GetInstance().GetPvpTeam().heroSlot = string.Join('#', Members.Select(m => $"{m.Slot}_{m.Hero}"));
    }

    public PvpOpponentDataModel AsOpponent() => new()
    {
        id = int.MaxValue,
        matchId = Guid.NewGuid().ToString(),
        rank = 1,
        listHeroPlace = [.. Members.Select(m => new TeamPvpPlaceModel { place = m.Slot, heroId = m.Hero })],
        listHeroModel = [.. Members.Select(m => new HeroPvpModel { heroId = m.Hero, level = m.Level, evolutionLevel = m.Evolution })],
        listItemModel =
            [.. Members.Select(m => new ItemPvpModel { itemID = m.Weapon, level = m.WeaponLevel, evolutionLevel = m.WeaponEvolution })],
    };
}
