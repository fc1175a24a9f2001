namespace Grimhold;

/// <summary>In wide windows the horde of the start reaches to both edges. Who would show no more than an arm or a hat stays away.</summary>
public sealed class HordeBeside : Component
{
    // design pixels: from the screen's edge to the first, from one to the next, and from the last one's middle to the window's edge
    const float First = 90, Gap = 250, Last = 60;
    const float LeastRoom = 40;

    /// <summary>The nodes at which the rows have their feet, and by whose size they stand. The farthest comes first.</summary>
    public List<Node> rows;

    /// <summary>One figure of each kind, switched off.</summary>
    public List<Node> kinds;

    // They stand the same at each start, whatever the game draws.
    readonly Random dice = new(4);
    readonly List<float> ends = [];
    float room;

    protected override void OnEnabled() => Fill();
    protected override void OnFrame() => Fill();

    void Fill()
    {
        if (room == Outward.Room) return;
        room = Outward.Room;
        for (int i = 0; i < rows.Count; i++)
        {
            rows[i].IsOn = room > LeastRoom;
            for (int side = 0; side < 2; side++) Fill(rows[i], i * 2 + side, side * 2 - 1);
            foreach (var one in rows[i].Children)
                one.IsOn = (Math.Abs(one.Position.X) + Last) * rows[i].Scale.X < Canvas.Size.X / 2 + room;
        }
    }

    void Fill(Node row, int end, int side)
    {
        while (ends.Count <= end) ends.Add(First + ends.Count / 2 * Gap / 3);
        float scale = row.Scale.X;
        while (room > LeastRoom && ends[end] < room - Last * scale)
        {
            var one = kinds[dice.Next(kinds.Count)].Copy(row);
            one.Position = new(side * (Canvas.Size.X / 2 + ends[end]) / scale, dice.Next(-10, 10));
            one.IsOn = true;
            ends[end] += Gap * scale * (0.85f + dice.NextSingle() * 0.4f);
        }
    }
}
