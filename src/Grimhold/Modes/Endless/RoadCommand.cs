/*
 * Moves the endless run to a kilometre typed as text: it writes the row first, then the heroes'
 * levels, and last makes a road that is being walked jump there.
 */
using System.Globalization;

namespace Grimhold;

sealed class RoadCommand()
    : ScriptCommand("road",
        "38 [LEVEL [POINTS]]   the endless run stands at this km, with heroes of this level; on the road it jumps there")
{
    public override Func<bool>? Run(string text)
    {
        // Parses the whole text before the row is touched, so a word that is no whole number
        // throws and changes nothing. "38 50" sets the kilometre and the heroes' level, and leaves
        // the points.
        int[] numbers =
            [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => int.Parse(word, CultureInfo.InvariantCulture))];
        if (numbers.Length == 0) throw new FormatException("say the kilometre: 38");
        var row = EndlessManager.Row;
        row.endlessCounter = EndlessRounds.numbEndlessCounter;
        row.numbKm = numbers[0];
        row.levelWave = 0;
        if (numbers.Length > 2) row.endlessPoint = numbers[2];
        EndlessManager.Stamp();
        if (numbers.Length > 1)
            foreach (var hero in Profile.listMainHeroesDB.Values)
            {
                hero.enlessLevel = numbers[1];
                Save.SaveMainHeroes(hero);
            }
        ZombieEndlessManager.Instance?.SetDebugEndless(numbers[0], 0, 0, 0);
        return null;
    }
}
