namespace Grimhold.Bench;

/// <summary>
/// How much of each enemy on the street the player sees. Each is a box, wider than what can be hit and up to the top of its
/// head; points laid on it are hidden if they lie in the box of somebody nearer to the wall.
/// </summary>
sealed class Readable
{
    const int Across = 5, Up = 8, Few = 6;
    const float Wider = 1.4f;
    const double Between = 0.5;

    readonly List<Rect> boxes = [];
    double next, covered;
    int figures, lost;

    /// <summary>
    /// Three shares: what others hide of an enemy; the enemies that are more than half hidden; and the first one in the worst moment with
    /// some on the street.
    /// </summary>
    public double Covered => figures == 0 ? 0 : covered / figures;
    public double Lost => figures == 0 ? 0 : (double)lost / figures;
    public double Worst { get; private set; }

    public void Look()
    {
        if (GameTime.Now < next && next - GameTime.Now <= Between || BattleWaves.Running is not { } waves) return;
        next = GameTime.Now + Between;
        boxes.Clear();
        foreach (var enemy in waves.listEnemy)
        {
            if (enemy.Node.WorldPosition.Y > Street.End || enemy.Node.Get<StreetWalker>() is not { } walker) continue;
            var feet = walker.body.WorldPosition;
            float scale = walker.body.Scale.X, width = ((CapsuleCollider)enemy._collider).Size.X * Wider * scale;
            boxes.Add(new(feet.X - width / 2, feet.Y, width, walker.tall * scale));
        }
        boxes.Sort((a, b) => a.Y.CompareTo(b.Y)); // the nearest first
        double sum = 0;
        for (int i = 0; i < boxes.Count; i++)
        {
            double share = Hidden(i);
            sum += share;
            if (share > 0.5) lost++;
        }
        figures += boxes.Count;
        covered += sum;
        if (boxes.Count >= Few) Worst = Math.Max(Worst, sum / boxes.Count);
    }

    double Hidden(int figure)
    {
        var box = boxes[figure];
        int hidden = 0;
        for (int i = 0; i < Across * Up; i++)
        {
            var point = new Vector2(box.X + box.Width * (i % Across + 0.5f) / Across, box.Y + box.Height * (i / Across + 0.5f) / Up);
            for (int nearer = 0; nearer < figure; nearer++)
            {
                if (!boxes[nearer].Contains(point)) continue;
                hidden++;
                break;
            }
        }
        return (double)hidden / (Across * Up);
    }
}
