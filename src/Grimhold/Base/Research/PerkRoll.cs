namespace Grimhold;

/// <summary>
/// The perks that lie on the table, and the draws that are left. A roll is saved with the draw that it cost and stays until
/// the next, so closing the game neither loses it nor rolls again.
/// </summary>
public static class PerkRoll
{
    public const int Slots = 3;

    const string RollKey = "rerollperk.roll", AdKey = "numbAdsReroll";

    public static int DrawsLeft
    {
        get => Math.Max(ReRollPerkDBAssetData.GetNumbRerollPerk(), 0);
        set => ReRollPerkDBAssetData.SetReRollPerk(value);
    }

    /// <summary>Tells whether an ad can bring a draw: once a day, when the draws are used up.</summary>
    public static bool HasAdDraw => DrawsLeft < 1 && Property.GetInt(AdKey) == 0;

    /// <summary>The drawn perks as definitions, in the order of the slots.</summary>
    public static List<ReSearchSkillModel> Drawn =>
        [.. Property.GetText(RollKey).Split(' ').Select(id => Perks.All.Find(perk => $"{perk.skillID}" == id))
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
        Property.SetInt(AdKey, 1);
        Draw();
    }

    static void Draw()
    {
        List<ReSearchSkillModel> perks = [];
        GameAssetDataManager.GetListRollResearchSkill(perks, Slots);
        Property.SetText(RollKey, string.Join(' ', perks.Select(perk => perk.skillID)));
    }
}
