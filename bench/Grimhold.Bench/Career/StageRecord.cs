namespace Grimhold.Bench;

/// <summary>How a stage went, with the defeats and replays before its first win. Without a win its time is 0.</summary>
/// <param name="Minutes">Of all tries and replays.</param>
/// <param name="Wall">What was left of it at the win.</param>
/// <param name="Lowest">What was left of it at the win's worst moment.</param>
/// <param name="Margin">Of the first try.</param>
/// <param name="OnStreet">Enemies at once, on average, in the fight that was won.</param>
/// <param name="Fullest">The most of them.</param>
/// <param name="Sitting">How often the player had sat down by then.</param>
/// <param name="Growth">What each habit has added to the squad's power since the last stage, in logarithms.</param>
/// <param name="Bought">How often he bought which bargain since then.</param>
sealed record StageRecord(int Number, int Tries, int Replays, double Seconds, double Minutes, int Stars, double Wall, double Lowest, double Margin, int Level, double Power, double OnStreet, int Fullest, int Sitting, Dictionary<string, Purse.Entry> Purse,
    Dictionary<string, double> Growth, Dictionary<string, int> Bought)
{
    public static StageRecord Of(int number, List<Fight> fights, int replays, double minutes, int sitting, Dictionary<string, Purse.Entry> purse, Dictionary<string, double> growth) =>
        new(number, fights.Count, replays, fights[^1].IsWon ? fights[^1].Seconds : 0, minutes, fights[^1].Stars, fights[^1].Left, fights[^1].Lowest, fights[0].Margin,
            Squad.Heroes.Max(hero => hero.level), Squad.Power, fights[^1].Horde.Mean, fights[^1].Horde.Most, sitting, purse, growth, BuysBargains.TakeBought());

    public string Name => $"{StagePlace.At(Number).zoneID}-{StagePlace.At(Number).stageID}";

    /// <summary>It was lost first, or 40% of the wall were gone at some moment. What is left at the end says less, for heroes and battle items mend it.</summary>
    public bool IsClose => Tries > 1 || Lowest <= 0.6;
}
