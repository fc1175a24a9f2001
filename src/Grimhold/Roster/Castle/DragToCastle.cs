namespace Grimhold;

/// <summary>Lets a cell of the castle's list go with the pointer if it is pulled upwards; pulled sideways the list scrolls.</summary>
public sealed class DragToCastle : Component, ITakesDrags
{
    /// <summary>The least slope of a pull upwards. It is flatter than the way from one end of the list to the farthest tower.</summary>
    const float LeastSlope = 0.4f;

    CharacterModel? carried;

    public bool TakesDrag(Vector2 way)
    {
        if (way.Y > Math.Abs(way.X) * LeastSlope) carried = Node.Get<HeroCellTabCastleUI>()!.curHero;
        return carried is not null;
    }

    protected override void OnPointerDrag(PointerEvent e)
    {
        if (carried is not null) Node.GetAbove<CastleSlotUI>()!.OnMoveHero(carried, e.Position);
    }

    protected override void OnPointerUp(PointerEvent e)
    {
        if (carried is not { } hero) return;
        carried = null;
        Node.GetAbove<CastleSlotUI>()!.EndMoveHero(hero, e.Position);
    }
}
