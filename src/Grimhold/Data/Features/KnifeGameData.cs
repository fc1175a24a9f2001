namespace Grimhold;

/// The knife game's levels.
[DataFile("KnifeGameControl")]
public class KnifeGameData
{
    /// The pack that buys knives.
    public int packID;
    /// Degrees a second.
    public float target_rotate_speed = 100;
    public List<Level_data> level_data_array_list = [];
}

public class Level_data
{
    public int dagger_account;
    /// For each knife: what it adds to the target's speed.
    public List<float> target_speed = [];
    /// For each knife: 1 or -1 sets the direction, anything else is the chance in percent that it turns round.
    public List<int> target_direction = [];
}
