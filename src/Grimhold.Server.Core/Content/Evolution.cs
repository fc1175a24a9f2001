using System.Text.Json.Serialization;

namespace Grimhold.Server;

/// <summary>One evolution of a hero or weapon: its values at level 1, and what each further level adds.</summary>
sealed record Evolution(int MaxLevel, double Damage, double AtkRate, double Blood,
    [property: JsonPropertyName("_levelUpModel")] Evolution? Growth)
{
    public double DamageAt(int level) => Damage + Growth!.Damage * (level - 1);
    public double RateAt(int level) => AtkRate + Growth!.AtkRate * (level - 1);
    public double BloodAt(int level) => Blood + Growth!.Blood * (level - 1);
}
