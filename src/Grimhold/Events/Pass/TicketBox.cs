/*
 * Drops a box into place, and on opening sends its ticket to the counter given to Drop. Opened is
 * raised at once, Arrived when the ticket lands, just before the box destroys itself.
 */
namespace Grimhold;

/// <summary>A box that falls onto the street. Opened, it lets its ticket fly to the counter.</summary>
public sealed class TicketBox : Component
{
    const float Fall = 500, Falling = 0.5f, OpensAfter = 2, Rest = 0.5f, Flight = 0.5f;

    public Node closedObj, exploreEffect, ticket;

    public Signal Opened { get; set; } = new();
    public Signal Arrived { get; set; } = new();

    Node? counter;
    bool isClaim;

    public void Drop(Node to, bool opensItself)
    {
        counter = to;
        // Lifted first, so that the fall ends exactly where the box was placed.
        Node.Y += Fall;
        Node.MoveToY(Node.Y - Fall, Falling).Ease(Ease.OutBack);
        if (opensItself) CallLater(OpensAfter, ClaimBox);
    }

    public void ClaimBox()
    {
        // A tap and the timer may both come here; only the first counts, and none before Drop.
        if (isClaim || counter == null) return;
        isClaim = true;
        closedObj.IsOn = false;
        exploreEffect.IsOn = true;
        ticket.IsOn = true;
        SoundManager.GetInstance().PlaySound("clown_box", 1);
        Opened.Raise();
        ticket.PunchScale(0.5f, Rest);
        ticket.MoveToWorld(counter.WorldPosition, Flight).Delay(Rest).Ease(Ease.InQuad).Then(() =>
        {
            Arrived.Raise();
            Node.Destroy();
        });
    }
}
