namespace Grimhold;

/// <summary>
/// The old stages that have stars left for a beaten player. By day later ones pay far more, so he is sent as close as can be to the
/// last that should be easy for him. Nightmares are so much tougher that he begins with the first. Where a fight has brought him no star
/// he is not sent again until his squad has grown, or each defeat would lead to the same one.
/// </summary>
static class OldStages
{
    static readonly Stored<string> inVain = Stored.Text("defeat.vain");
    const double Grown = 1.05;
    /// <summary>So many stages behind the last one he should have an easy time.</summary>
    const int Behind = 12;

    /// <summary>The squad's damage a second.</summary>
    static double Strength
    {
        get
        {
            var stats = new HeroData();
            return CastleManager.GetInstance().Squad.Sum(hero =>
            {
                stats.SetHeroModel(hero);
                return stats.GetHeroDamage() * stats.GetHeroAtkRate();
            });
        }
    }

    /// <summary>The next one whose third star is missing, or that has a nightmare left; none if there is no such one.</summary>
    public static StagePlace? Next(bool isNightmare)
    {
        var vain = Remembered();
        int easy = isNightmare ? 0 : StagePlace.Cleared.Index - Behind;
        return Left(isNightmare).Where(place => !vain.ContainsKey(Key(place, isNightmare))).Select(place => (StagePlace?)place)
            .MinBy(place => Math.Abs(place!.Value.Index - easy));
    }

    static IEnumerable<StagePlace> Left(bool isNightmare)
    {
        var stages = GameStageManager.GetInstance();
        return isNightmare ? stages.WithoutNightmare() : stages.WithStarsLeft();
    }

    /// <summary>Notes that a fight has brought no star, if it was for one that an old stage has left.</summary>
    public static void NoteInVain(LevelModel level, CampaignPlayMode mode)
    {
        var place = new StagePlace(level.zoneId, level.id);
        bool isNightmare = mode == CampaignPlayMode.Nightmare;
        if (!Left(isNightmare).Contains(place)) return;
        var vain = Remembered();
        vain[Key(place, isNightmare)] = Strength;
        inVain.Value = string.Join(' ', vain.Select(one => $"{one.Key}:{one.Value:0}"));
    }

    static int Key(StagePlace place, bool isNightmare) => isNightmare ? -place.Index : place.Index;

    /// <summary>The squad's strength in its last vain fight for stars, by the stage; those that it has outgrown are forgotten.</summary>
    static Dictionary<int, double> Remembered()
    {
        double now = Strength;
        Dictionary<int, double> vain = [];
        foreach (string one in inVain.Value.Split(' '))
            if (one.Split(':') is [var stage, var power] && int.TryParse(stage, out int key) && double.TryParse(power, out double then)
                && now < then * Grown) vain[key] = then;
        return vain;
    }
}
