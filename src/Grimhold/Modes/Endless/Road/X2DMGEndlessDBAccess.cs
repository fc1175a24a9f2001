namespace Grimhold;

/// <summary>Heroes deal twice the damage.</summary>
public sealed class X2DMGEndlessDBAccess() : EndlessBooster(Key)
{
    public const string Key = GameConstant.X2_DMG_SAVE_KEY;
}
