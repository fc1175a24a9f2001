namespace Grimhold;

/// <summary>The booster with which heroes deal twice the damage.</summary>
public sealed class X2DMGEndlessDBAccess() : EndlessBooster(Key)
{
    public const string Key = GameConstant.X2_DMG_SAVE_KEY;
}
