namespace Grimhold;

/// <summary>The balloon that drops a crate at the end of the street.</summary>
public sealed class AirPlaneSupply : AirPlane
{
    const float Seconds = 5;

    public AirdropUI airdopPrefabs;
    /// <summary>The part that leans into the wind.</summary>
    public Node leaning;

    protected override float DropY => 8;

    /// <summary>Sends the balloon from one side to the other.</summary>
    public void CallAirPlane()
    {
        float near = Rand.Range(-4f, -2f), far = Rand.Range(2f, 4f);
        var (from, to) = Rand.Range(1, 3) == 1 ? (near, far) : (far, near);
        leaning.Rotation = MathF.Atan2(from - to, endY - StartY) * (180 / MathF.PI);
        Fly(new(from, StartY), new(to, endY), Seconds, Ease.OutQuad);
    }

    protected override void Drop()
    {
        LetGo();
        Pool.Find("IngameItems")?.Take(airdopPrefabs, Node.WorldPosition).ShowAirdrop();
    }
}
