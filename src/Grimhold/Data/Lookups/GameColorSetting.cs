namespace Grimhold;

/// Tints of what is hit, and the colours of ranks (C to Z).
[DataFile("GameColorSetting")]
public class GameColorSetting
{
    public Color EnemyDefaultColor = Color.White;
    /// Laid over an enemy that is hit, or cold.
    public Color EnemyHitColor, EnemyColdColor;
    public Color _castleTakeDmgDefaultColor = Color.White, _castleTakeDmgHitColor = Color.White;
    public List<Color> itemRanks = [], bgItemRAnk = [];
}
