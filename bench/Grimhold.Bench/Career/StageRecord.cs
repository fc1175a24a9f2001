namespace Grimhold.Bench;

/// <summary>How a stage went, with the defeats and replays before its first win. Without a win its time is 0.</summary>
sealed record StageRecord(int Number)
{
    public int Tries { get; init; }
    /// <summary>How often older stages were fought again before the win.</summary>
    public int Replays { get; init; }
    /// <summary>The defeats at the new stage and at older ones.</summary>
    public int Defeats { get; init; }
    /// <summary>How often five defeats in a row have ended the evening.</summary>
    public int Despairs { get; init; }
    /// <summary>The part of their health that the enemies of the last fight had: less for who had lost often.</summary>
    public double Health { get; init; } = 1;

    public double Seconds { get; init; }
    /// <summary>The minutes of battle that all tries and replays have taken.</summary>
    public double Minutes { get; init; }
    /// <summary>The minutes that went to the day's hunts and the road, which wait for nobody's win.</summary>
    public double AsideMinutes { get; init; }
    /// <summary>How often the player had sat down by then.</summary>
    public int Sitting { get; init; }

    public int Stars { get; init; }
    /// <summary>What was left of the wall at the end of the win.</summary>
    public double Wall { get; init; }
    /// <summary>What was left of the wall at the win's worst moment.</summary>
    public double Lowest { get; init; }
    /// <summary>How many enemies were on the street at once, on average, in the fight that was won.</summary>
    public double OnStreet { get; init; }
    /// <summary>How many enemies were on the street at its fullest.</summary>
    public int Fullest { get; init; }

    public double Power { get; init; }
    /// <summary>How much more a gem in VIP tokens strengthens the squad than one in hero cards.</summary>
    public double TokensToCards { get; init; }
    /// <summary>The squad that won it, with all that the player had.</summary>
    public Fights.Expected Lineup { get; init; } = new();
    public Dictionary<string, Purse.Entry> Purse { get; init; } = [];
    /// <summary>What each habit has added to the squad's power since the last stage, in logarithms.</summary>
    public Dictionary<string, double> Growth { get; init; } = [];
    /// <summary>How often he has bought which bargain since the last stage.</summary>
    public Dictionary<string, int> Bought { get; init; } = [];

    public string Name => StagePlace.At(Number) is var place ? $"{place.zoneID}-{place.stageID}" : "";
    public bool IsWon => Seconds > 0;
    public int Battles => Tries + Replays;
    /// <summary>The defeats in a row at the new stage.</summary>
    public int InARow => IsWon ? Tries - 1 : Tries;
    public int Level => Lineup.squad.Max(hero => hero.level);

    /// <summary>
    /// Tells whether it was lost first, or 40% of the wall were gone at some moment. What is left at the end says less, for heroes and
    /// battle items mend it.
    /// </summary>
    public bool IsClose => Tries > 1 || Lowest <= 0.6;
}
