namespace Grimhold;

/// Tints of what is hit, and the colours of ranks (C to Z).
[DataFile("GameColorSetting")]
public class GameColorSetting
{
    public Color EnemyDefaultColor = Color.White, EnemyHitColor = Color.White;
    public Color _castleTakeDmgDefaultColor = Color.White, _castleTakeDmgHitColor = Color.White;
    public List<Color> itemRanks = [], bgItemRAnk = [];
}
