namespace Grimhold;

/// <summary>A coin that a fallen enemy leaves. It leaps up, flies to the counter in one arc, and pays when it arrives.</summary>
public sealed class EnemyCoin : Component
{
    const float LeapTime = 0.5f, TimePerUnit = 0.033f;
    /// <summary>
    /// The form of the arc: it is drawn to a place so far above the enemy, and aside by a share of the way, and is slowest on its top.
    /// </summary>
    const float Leap = 3, Aside = 0.25f, Hangs = 0.1f;

    double coinValue;
    Vector2 from, over, target;
    float flightTime, flown;

    public void SetData(double coinValue, Vector2 target)
    {
        this.coinValue = coinValue;
        this.target = target;
        from = Node.WorldPosition;
        flown = 0;
        flightTime = LeapTime + MathF.Floor(Vector2.Distance(from, target)) * TimePerUnit;
        over = new(float.Lerp(from.X, target.X, -Aside), Math.Max(from.Y + Leap, float.Lerp(from.Y, target.Y, 0.7f)));
    }

    protected override void OnFrame()
    {
        flown = Math.Min(flown + GameTime.Delta, flightTime);
        float t = flown / flightTime, way = t + Hangs * MathF.Sin(MathF.Tau * t);
        Node.WorldPosition = Vector2.Lerp(Vector2.Lerp(from, over, way), Vector2.Lerp(over, target, way), way);
        if (flown >= flightTime) Arrive();
    }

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

    public static double OnTheWay => Scene.All<EnemyCoin>().Sum(coin => coin.coinValue);

    /// <summary>Pays all coins that are still on their way, when the battle has its result or is left.</summary>
    public static void PayAll()
    {
        foreach (var coin in Scene.All<EnemyCoin>()) coin.Pay();
    }
}
