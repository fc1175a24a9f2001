namespace Grimhold;

/// <summary>
/// Shows the tickets of a pass in a battle, and the boxes that bring more. The next box is due only once the last was opened.
/// </summary>
public sealed class EventTicketsUI : Component
{
    public bool isLunar;

    public Label lblNumbEvent;
    public Node btnTickets, itemAutoCatch;
    public List<Node> spawnPosTransform;
    /// <summary>The template of a box.</summary>
    public TicketBox ticketObj;

    /// <summary>How many tickets are saved already, but still on their way to the counter.</summary>
    int flying;

    EventPass Pass => isLunar ? LunarNewYearEventManager.GetInstance() : EventDataManager.GetInstance();

    protected override void OnCreated() => Watch(Pass.Changed, UpdateEventData);
    protected override void OnStarted() => CheckShowTicket();

    public void UpdateEventData()
    {
        lblNumbEvent.Text = $"x{Math.Max(Pass.Tickets - flying, 0)}";
        itemAutoCatch.IsOn = Pass.CatchesBoxes && Pass.DropsTickets;
    }

    void CheckShowTicket()
    {
        if (Pass.DropsTickets) Run(ShowTicket(Pass.TicketDelay()));
    }

    IEnumerator<Wait> ShowTicket(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        if (!Pass.DropsTickets) yield break;
        var box = ticketObj.Copy(Rand.Of(spawnPosTransform));
        box.Drop(btnTickets, Pass.CatchesBoxes);
        box.Opened += AddTicket;
        box.Arrived += Count;
    }

    void AddTicket()
    {
        flying++;
        Pass.AddTicket();
        CheckShowTicket();
    }

    void Count()
    {
        flying--;
        UpdateEventData();
        btnTickets.PunchScale(0.2f, 0.3f);
    }

    public void ShowBattlePass() => Pass.Open();
    public void ShowEventDetail() => Main.ShowKnifeGame(Pass);
}
