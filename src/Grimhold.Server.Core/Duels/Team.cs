using System.Globalization;

namespace Grimhold.Server;

/// <summary>A team of the duels: who stands where on a side of the board, and the sums of their damage and HP.</summary>
sealed record Team(IReadOnlyList<(int Slot, int Hero)> Places, double Dps, double Hp)
{
    public const int LastHero = 11, Slots = 16;

    public double Strength => Dps * Hp;

    /// <summary>The places of the team as the game writes them, "1_3#5_7": hero 3 on slot 1, hero 7 on slot 5.</summary>
    public string Text => string.Join('#', Places.Select(place => $"{place.Slot}_{place.Hero}"));

    public static Team Read(string text, double dps, double hp)
    {
        List<(int Slot, int Hero)> places = [];
        foreach (var entry in text.Split('#'))
        {
            var (slot, hero) = entry.Split('_') is [var first, var second] ? (Number(first), Number(second)) : (-1, -1);
            Refusal.Unless(slot is >= 0 and < Slots && hero is >= 1 and <= LastHero
                && !places.Exists(taken => taken.Slot == slot || taken.Hero == hero));
            places.Add((slot, hero));
        }
        return new(places, dps, hp);

        static int Number(string digits) =>
            int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : -1;
    }

    /// <summary>Makes a team of as many heroes, but others and elsewhere, with so many times the strength.</summary>
    public Team Mirrored(double strength, Random dice)
    {
        int[] slots = [.. Enumerable.Range(0, Slots)], heroes = [.. Enumerable.Range(1, LastHero)];
        dice.Shuffle(slots);
        dice.Shuffle(heroes);
        return new([.. slots.Zip(heroes).Take(Places.Count)], Dps * Math.Sqrt(strength), Hp * Math.Sqrt(strength));
    }
}
