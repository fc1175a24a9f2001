namespace Grimhold;

/// <summary>Tints of what is hit, and the colours of ranks (C to Z).</summary>
[DataFile("GameColorSetting")]
public class GameColorSetting
{
    public Color EnemyDefaultColor = Color.White;
    /// <summary>Multiplied with the figure, whose outline so stays dark: while it is hit, as long as it is cold, and when it has fallen.</summary>
    public Color EnemyHitColor = Color.White, EnemyColdColor = Color.White, EnemyFallenColor = Color.White;
    public Color _castleTakeDmgDefaultColor = Color.White, _castleTakeDmgHitColor = Color.White;
    public List<Color> itemRanks = [], bgItemRAnk = [];
}
