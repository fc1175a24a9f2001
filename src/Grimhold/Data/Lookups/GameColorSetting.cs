namespace Grimhold;

/// <summary>Tints of what is hit, and the colours of ranks (C to Z).</summary>
[DataFile("GameColorSetting")]
public class GameColorSetting
{
    public Color EnemyDefaultColor = Color.White;
    /// <summary>Laid over an enemy that is hit, or cold.</summary>
    public Color EnemyHitColor, EnemyColdColor;
    public Color _castleTakeDmgDefaultColor = Color.White, _castleTakeDmgHitColor = Color.White;
    public List<Color> itemRanks = [], bgItemRAnk = [];
}
