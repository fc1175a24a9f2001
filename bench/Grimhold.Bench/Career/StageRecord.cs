namespace Grimhold.Bench;

/// <summary>How a stage went, with the defeats and replays before its first win. Without a win its time is 0.</summary>
/// <param name="Minutes">Of all tries.</param>
/// <param name="Wall">What was left of it at the win.</param>
/// <param name="Sitting">How often the player had sat down by then.</param>
sealed record StageRecord(int Number, int Tries, int Replays, double Seconds, double Minutes, int Stars, double Wall, int Level, double Power, int Sitting, Dictionary<string, Purse.Entry> Purse)
{
    public static StageRecord Of(int number, List<Fight> fights, int replays, int sitting, Dictionary<string, Purse.Entry> purse) =>
        new(number, fights.Count, replays, fights[^1].IsWon ? fights[^1].Seconds : 0, fights.Sum(fight => fight.Seconds) / 60, fights[^1].Stars, fights[^1].Left,
            Squad.Heroes.Max(hero => hero.level), Squad.Power, sitting, purse);

    public string Name => $"{StagePlace.At(Number).zoneID}-{StagePlace.At(Number).stageID}";

    /// <summary>It was lost first, or the wall was more than a third down.</summary>
    public bool IsClose => Tries > 1 || Stars == 1;
}
