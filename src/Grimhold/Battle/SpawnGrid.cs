namespace Grimhold;

/// <summary>
/// The cells behind the end of the street from which enemies set out: columns from left to right, rows away from the castle.
/// </summary>
public sealed class SpawnGrid : Component
{
    public const int Columns = 21;

    /// <summary>The middle of the nearest row. From there nobody is seen yet: the highest hat is still below the street's end.</summary>
    public Vector2 origin = new(0, 6.7f);
    public Vector2 cellSize = new(Street.OutermostAt(Street.End) / (Columns / 2), 0.6f);

    public Vector2 Cell(int column, int row) => Node.WorldPosition + origin + cellSize * new Vector2(column - Columns / 2, row);
}
