namespace Grimhold;

/// <summary>Tints of the street and of what is hit on it, all multiplied with the pictures, and the colours of ranks (C to Z).</summary>
[DataFile("GameColorSetting")]
public class GameColorSetting
{
    public Color EnemyDefaultColor = Color.White;
    /// <summary>While it is hit, as fighters in duels are, too; as long as it is cold; and when it has fallen.</summary>
    public Color EnemyHitColor = Color.White, EnemyColdColor = Color.White, EnemyFallenColor = Color.White;
    /// <summary>By day the street is a little darker than drawn, so that figures stand out.</summary>
    public Color StreetColor = Color.White, NightmareStreetColor = Color.White;
    /// <summary>Of a barrier or a box of which next to nothing is left: warm, but never so red that it seems to glow.</summary>
    public Color WornColor = Color.White;
    public Color _castleTakeDmgDefaultColor = Color.White, _castleTakeDmgHitColor = Color.White;
    public List<Color> itemRanks = [], bgItemRAnk = [];

    /// <summary>The colour of what stands in the enemies' way, by the share that is left of it.</summary>
    public Color Worn(float left) => Color.Lerp(WornColor, Color.White, left);
}
