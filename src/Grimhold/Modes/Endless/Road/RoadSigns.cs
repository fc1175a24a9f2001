namespace Grimhold;

/// <summary>Shows the milestone behind the squad, the one ahead, and how far it has come between them.</summary>
public sealed class RoadSigns : Component
{
    const float Walks = 0.8f;

    public Label lblCurKM, lblNextKM;
    public Image way;

    public void Show(int km, float share)
    {
        lblCurKM.Text = $"{km}";
        lblNextKM.Text = $"{km + 1}";
        way.Node.StopTweens();
        if (share > way.Fill) way.FillTo(share, Walks);
        else way.Fill = share;
    }
}
