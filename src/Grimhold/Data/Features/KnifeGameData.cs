namespace Grimhold;

/// <summary>The knife game's levels.</summary>
[DataFile("KnifeGameControl")]
public class KnifeGameData
{
    /// <summary>The id of the pack that buys knives.</summary>
    public int packID;
    /// <summary>How fast the target turns, in degrees a second.</summary>
    public float target_rotate_speed = 100;
    public List<Level_data> level_data_array_list = [];
}

public class Level_data
{
    public int dagger_account;
    /// <summary>What each knife adds to the target's speed.</summary>
    public List<float> target_speed = [];
    /// <summary>
    /// Which way the target turns after each knife: 1 or -1 sets the direction, anything else is the chance in percent that it turns round.
    /// </summary>
    public List<int> target_direction = [];
}
