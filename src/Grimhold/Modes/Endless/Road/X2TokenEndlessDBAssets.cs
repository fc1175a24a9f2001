namespace Grimhold;

/// <summary>The booster with which kills pay twice as many tokens.</summary>
public sealed class X2TokenEndlessDBAssets() : EndlessBooster(Key)
{
    public const string Key = GameConstant.X2_TOKEN_SAVE_KEY;
}
