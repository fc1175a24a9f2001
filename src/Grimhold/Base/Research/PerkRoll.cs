namespace Grimhold;

/// <summary>
/// The perks that lie on the table, and the draws that are left. A roll is saved with the draw that it cost and stays until
/// the next, so closing the game neither loses it nor rolls again.
/// </summary>
public static class PerkRoll
{
    public const int Slots = 3;

    static readonly Stored<string> roll = Stored.Text("rerollperk.roll");
    static readonly Stored<int> ads = Stored.Int("numbAdsReroll");

    public static int DrawsLeft
    {
        get => Math.Max(ReRollPerkDBAssetData.GetNumbRerollPerk(), 0);
        set => ReRollPerkDBAssetData.SetReRollPerk(value);
    }

    /// <summary>Tells whether an ad can bring a draw: once a day, when the draws are used up.</summary>
    public static bool HasAdDraw => DrawsLeft < 1 && ads.Value == 0;

    /// <summary>Each day fills up the draws, and an ad can bring one again.</summary>
    internal static void BeginDay()
    {
        ads.Value = 0;
        DrawsLeft = Math.Max(DrawsLeft, GameConstant.reRollStartNumb);
    }

    /// <summary>The drawn perks as definitions, in the order of the slots.</summary>
    public static List<ReSearchSkillModel> Drawn =>
        [.. roll.Value.Split(' ').Select(id => Perks.All.Find(perk => $"{perk.skillID}" == id))
            .OfType<ReSearchSkillModel>().Distinct().Take(Slots)];

    public static List<ReSearchSkillModel> Untaken => Drawn.FindAll(perk => Perks.OwnedAs(perk) is null);

    public static bool Roll()
    {
        if (DrawsLeft < 1 || Perks.AreAllOwned) return false;
        DrawsLeft--;
        Draw();
        return true;
    }

    /// <summary>Draws perks after an ad was seen.</summary>
    public static void RollForAd()
    {
        ads.Value = 1;
        Draw();
    }

    static void Draw()
    {
        List<ReSearchSkillModel> perks = [];
        GameAssetDataManager.GetListRollResearchSkill(perks, Slots);
        roll.Value = string.Join(' ', perks.Select(perk => perk.skillID));
    }
}
