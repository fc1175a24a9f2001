namespace Grimhold;

/// <summary>A coin that a fallen enemy leaves. It pays when it arrives at the counter.</summary>
public sealed class EnemyCoin : Component
{
    const float Rise = 2, RiseTime = 0.5f, TimePerUnit = 0.033f;

    readonly Action fly, arrive;
    double coinValue;
    Vector2 target;
    float flightTime;

    public EnemyCoin() => (fly, arrive) = (Fly, Arrive);

    public void SetData(double coinValue, Vector2 target)
    {
        (this.coinValue, this.target) = (coinValue, target);
        flightTime = MathF.Floor(Vector2.Distance(Node.WorldPosition, target)) * TimePerUnit;
        Node.MoveToY(Node.Y + Rise, RiseTime).Ease(Ease.OutQuart).Then(fly);
    }

    void Fly() => Node.MoveToWorld(target, flightTime).Ease(Ease.Linear).Then(arrive);

    void Arrive()
    {
        SoundManager.GetInstance().PlaySound(SoundManager.CoinInGame, 1);
        Pay();
    }

    void Pay()
    {
        BattleWaves.Running?.CollectMoney(coinValue);
        Pool.Find("coins")?.Return(Node);
    }

    /// <summary>A result counts what is still on its way.</summary>
    public static void PayAll()
    {
        foreach (var coin in Scene.All<EnemyCoin>()) coin.Pay();
    }
}
