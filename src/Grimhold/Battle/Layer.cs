namespace Grimhold;

/// <summary>The layers of the field: what touches what, and what area queries ask for. Templates name these: layer="Enemy".</summary>
public static class Layer
{
    public const int Default = 0,
        // Enemies, and nothing else.
        Enemy = 1,
        // Heroes on the wall, and those of the other side in a duel.
        Hero = 2, Opponent = 3,
        // What the player's side throws, and what enemies throw.
        Shot = 4, EnemyShot = 5,
        // What stops enemies: the castle, barriers, tanks, dolls.
        Obstacle = 6,
        // Areas that ask which enemies are inside.
        Range = 7,
        // The field's edge, where shots end.
        Border = 8,
        // What a finger finds, and nobody else.
        Touch = 9;

    /// <summary>The pairs of layers that have nothing to say to each other. They cost nothing.</summary>
    static readonly (int, int[])[] strangers =
    [
        (Enemy, [Enemy, EnemyShot, Border]),
        (Hero, [Hero, Opponent, Obstacle, Range, Border]),
        (Opponent, [Opponent, Obstacle, Range, Border]),
        (Shot, [Shot, Range]),
        (EnemyShot, [EnemyShot, Range]),
        (Obstacle, [Obstacle, Range, Border]),
        (Range, [Range, Border]),
        (Border, [Border]),
        (Touch, [Default, Enemy, Hero, Opponent, Shot, EnemyShot, Obstacle, Range, Border, Touch])
    ];

    public static void Prepare()
    {
        Layers.NameAs(typeof(Layer));
        foreach (var (one, others) in strangers)
            foreach (int other in others) Layers.Exclude(one, other);
    }
}
