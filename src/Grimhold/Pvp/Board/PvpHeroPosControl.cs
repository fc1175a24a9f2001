namespace Grimhold;

/// <summary>The slots of one side, row after row from the top, and in each row from the back to the front.</summary>
public sealed class PvpHeroPosControl : Component
{
    const float Pulse = 0.5f;

    public List<SpriteRenderer> heroPos = [];
    /// <summary>The mark on the slot under a dragged hero.</summary>
    public SpriteRenderer heroPosSelect;

    /// <summary>The slot under a dragged hero; -1 for none.</summary>
    [NotCopied] public int posSelect { get; private set; } = -1;

    public Vector2 PlaceOf(int slot) => heroPos[slot].Node.WorldPosition;

    /// <summary>The slot at a place; -1 off the board.</summary>
    public int SlotAt(Vector2 point)
    {
        for (int slot = 0; slot < heroPos.Count; slot++)
            if (heroPos[slot].Bounds.Contains(point)) return slot;
        return -1;
    }

    public void Highlight(int slot)
    {
        if (slot == posSelect) return;
        posSelect = slot;
        heroPosSelect.Node.StopTweens();
        heroPosSelect.Node.IsOn = slot >= 0;
        if (slot < 0) return;
        heroPosSelect.Node.WorldPosition = PlaceOf(slot);
        heroPosSelect.Tint = new(heroPosSelect.Tint, 1f);
        heroPosSelect.FadeTo(0.45f, Pulse).Loops(backAndForth: true);
    }
}
