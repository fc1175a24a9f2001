namespace Grimhold;

/// <summary>The booster with which every hit of a hero is critical.</summary>
public sealed class x2CritEndlessDBAccess() : EndlessBooster(Key)
{
    public const string Key = GameConstant.X100_CRIT_SAVE_KEY;
}
