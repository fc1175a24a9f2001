/*
 * Turns a perk's level into a factor, from percents read out of the content.
 */
namespace Grimhold.Server;

sealed record Perk(int SkillID, double PercentUp, double PercentUpUpgrade, int MaxLevel)
{
    public static readonly Perk BaseDamage =
        Content.Read<PerksFile>("ReSearchSkillAssetData").ListReSearchSkill.Single(perk => perk.SkillID == 1);

    /// <summary>
    /// Percents of 10 and 5 give 1.2 at level 3: 1 + (10 + 5 * 2) / 100.
    /// </summary>
    public double FactorAt(int level) => 1 + (PercentUp + PercentUpUpgrade * (level - 1)) / 100;

    sealed record PerksFile(Perk[] ListReSearchSkill);
}
