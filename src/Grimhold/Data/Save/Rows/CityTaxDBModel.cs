/*
 * Keeps the tax bonus state of a city, one row for each cityID; lastTimeClaimBonus is text and
 * null until set.
 */
using SQLite;

namespace Grimhold;

public sealed class CityTaxDBModel
{
    [PrimaryKey, Unique] public int cityID { get; set; }
    public string? lastTimeClaimBonus { get; set; }
    public int dailyBonus { get; set; }
    public float bonusPercent { get; set; }
    public int isUnlock { get; set; }
    public int bonus2Star { get; set; }
    public int bonus3Star { get; set; }
    public int todayBonusTime { get; set; }
}
