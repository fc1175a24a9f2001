namespace Grimhold;

/// <summary>
/// Decides who wears the red sign: a few of those who throw, call or strengthen, the nearest to the wall first. On everybody it would say
/// nothing. Whoever has it keeps it until he falls.
/// </summary>
public static class EnemySigns
{
    const int Most = 3;

    /// <summary>Gives the sign to one more, if there is room for another.</summary>
    public static void Share(List<Enemy> enemies)
    {
        int worn = 0;
        Enemy? next = null;
        foreach (var enemy in enemies)
        {
            if (enemy.sign is not { } sign) continue;
            if (sign.IsOn) worn++;
            else if (enemy._isShowOnScene && (next is null || enemy.Node.Y < next.Node.Y)) next = enemy;
        }
        if (worn < Most) next?.sign!.IsOn = true;
    }
}
