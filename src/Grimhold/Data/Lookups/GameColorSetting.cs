namespace Grimhold;

/// <summary>Tints of the street and of what is hit on it, all multiplied with the pictures, and the colours of ranks (C to Z).</summary>
[DataFile("GameColorSetting")]
public class GameColorSetting
{
    public Color EnemyDefaultColor = Color.White;
    /// <summary>The tints of a fighter while he is hit (in duels, too), while he is cold, and after he has fallen.</summary>
    public Color EnemyHitColor = Color.White, EnemyColdColor = Color.White, EnemyFallenColor = Color.White;
    /// <summary>The tints of the street by day and by night. By day it is a little darker than drawn, so that figures stand out.</summary>
    public Color StreetColor = Color.White, NightmareStreetColor = Color.White;
    /// <summary>The tint of a barrier or a box of which next to nothing is left: warm, but never so red that it seems to glow.</summary>
    public Color WornColor = Color.White;
    public Color _castleTakeDmgDefaultColor = Color.White, _castleTakeDmgHitColor = Color.White;
    public List<Color> itemRanks = [], bgItemRAnk = [];

    /// <summary>The tint of what stands in the enemies' way, by the share that is left of it.</summary>
    public Color Worn(float left) => Color.Lerp(WornColor, Color.White, left);
}
