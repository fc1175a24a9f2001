namespace Grimhold.Engine;

public sealed partial class Label
{
    const float Rises = 0.72f, Hangs = 0.14f; // capitals above the baseline, most letters below it, in sizes

    /// <summary>Adds the box that the letters of each line cover, in the node's own frame.</summary>
    internal void AddLines(List<Rect> to)
    {
        if (IsNumber)
        {
            float size = FontSize * NumberScale;
            var block = Block(new Vector2(NumberWidth, TextLayout.Pitch) * size);
            to.Add(new(block.X, block.Centre.Y - Rises / 2 * size * Unit, block.Width, Rises * size * Unit));
            return;
        }
        var text = Layout(Room);
        var corner = Block(text.Size);
        foreach (var run in text.Runs)
        {
            float size = run.Style.Size * run.Scale;
            to.Add(new(corner.X + run.X * Unit, corner.Top - (run.Y + Hangs * size) * Unit, run.Word.Width * size * Unit,
                (Rises + Hangs) * size * Unit));
        }
    }
}
