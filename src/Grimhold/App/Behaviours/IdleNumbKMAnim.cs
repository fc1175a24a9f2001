namespace Grimhold;

/// <summary>The number of a kilometre that flies to where it is counted, and bursts there.</summary>
public sealed class IdleNumbKMAnim : Component
{
    const float Flight = 0.3f, Burst = 3, Rest = 2;

    public Node desObj;
    /// <summary>The template of the burst.</summary>
    public Node? anim_fx;

    public void GoToDesObj() => Node.MoveToWorld(desObj.WorldPosition, Flight).Then(() =>
    {
        if (anim_fx is not null)
        {
            var burst = anim_fx.Copy(Node.Parent);
            (burst.WorldPosition, burst.Scale) = (desObj.WorldPosition, Vector2.One);
            burst.Destroy(Burst);
        }
        Node.IsOn = false;
        Node.Destroy(Rest);
    });
}
