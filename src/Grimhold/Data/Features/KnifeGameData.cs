namespace Grimhold;

/// <summary>The knife game's levels.</summary>
[DataFile("KnifeGameControl")]
public class KnifeGameData
{
    /// <summary>The pack that buys knives.</summary>
    public int packID;
    /// <summary>Degrees a second.</summary>
    public float target_rotate_speed = 100;
    public List<Level_data> level_data_array_list = [];
}

public class Level_data
{
    public int dagger_account;
    /// <summary>For each knife: what it adds to the target's speed.</summary>
    public List<float> target_speed = [];
    /// <summary>For each knife: 1 or -1 sets the direction, anything else is the chance in percent that it turns round.</summary>
    public List<int> target_direction = [];
}
