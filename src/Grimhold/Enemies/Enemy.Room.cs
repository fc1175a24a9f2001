namespace Grimhold;

/// <summary>
/// Keeps figures apart: they step aside while they walk, and stand in ranks behind those who strike. Who finds the street
/// full waits at its end.
/// </summary>
public partial class Enemy
{
    /// <summary>Between the middles of two figures: across, by their widths and a gap; along the street, by the height of the front one.</summary>
    const float Across = 1.25f, Gap = 0.15f, Along = 0.72f;
    const float GapToBoss = 0.2f, LeastAlongBoss = 1.6f, PushOfBoss = 3;
    /// <summary>Within this share of the way across, the one behind can't pass.</summary>
    const float InTheWay = 0.7f;
    /// <summary>Units a second. Who strikes or waits moves at half that pace.</summary>
    const float SideStep = 1.1f, Drift = 0.5f;
    const float LeastPace = 0.4f, WaitsAfter = 0.15f;

    /// <summary>Places on the street; large figures take more than one.</summary>
    const float Places = 12.5f, Large = 1.15f, PlaceOfLarge = 1.5f;
    /// <summary>y where others wait until there is a place: heads and hats look over the street's end.</summary>
    const float Gate = Street.End + 0.5f;
    /// <summary>Nobody is thrown back beyond this line.</summary>
    const float LastThrow = Street.End - 0.9f;

    /// <summary>In the second rank, or at the gate.</summary>
    bool waits;
    double movedAt;
    float drift, breadth, height;

    /// <summary>What can be hit of it, but never as little as a mouse.</summary>
    float Breadth => breadth > 0 ? breadth : breadth = Math.Clamp(((CapsuleCollider)_collider).Size.X, 0.8f, 3);
    float Height => height > 0 ? height : height = Math.Min(Node.Get<StreetWalker>()?.tall ?? 1.7f, IsBoss ? 3 : StreetWalker.Tallest);
    bool Stands => waits || enemyStatus is EnemyStatus.Attack or EnemyStatus.UsedSkill || isStun;

    void ForgetRoom() => (waits, drift, _moveObj.room, _moveObj.side) = (false, 0, 1, 0);

    /// <summary>How far it can be thrown back before it lands on somebody.</summary>
    float RoomBehind()
    {
        var me = Node.WorldPosition;
        float room = LastThrow - me.Y;
        if (BattleWaves.Running is not { } waves) return room;
        foreach (var other in waves.listEnemy)
        {
            var at = other.Node.WorldPosition;
            if (ReferenceEquals(other, this) || at.Y < me.Y || Math.Abs(at.X - me.X) > InTheWay * ((Breadth + other.Breadth) / 2 + Gap)) continue;
            room = Math.Min(room, at.Y - me.Y - Along * Height);
        }
        return room;
    }

    protected override void OnFixedStep()
    {
        if (IsBoss || isFalback || enemyStatus is not (EnemyStatus.Moving or EnemyStatus.Attack) || BattleWaves.Running is not { } waves) return;
        bool strikes = enemyStatus == EnemyStatus.Attack;
        var me = Node.WorldPosition;
        float scale = Street.ScaleAt(me.Y), push = 0, pace = 1, taken = 0;
        int left = 0, right = 0;
        bool isLater = false; // in the list: two on the same spot part to different sides
        foreach (var other in waves.listEnemy)
        {
            if (ReferenceEquals(other, this))
            {
                isLater = true;
                continue;
            }
            if (other.enemyStatus == EnemyStatus.Die) continue;
            var at = other.Node.WorldPosition;
            if (at.Y < Gate - 0.1f) taken += other.Breadth > Large ? PlaceOfLarge : 1;
            float x = me.X - at.X, y = me.Y - at.Y; // y > 0: the other one is in front
            float across = scale * (Across * (Breadth + other.Breadth) / 2 + Gap), along = scale * Along * (y > 0 ? other.Height : Height);
            if (other.IsBoss) (across, along) = (across + GapToBoss, Math.Max(along, LeastAlongBoss));
            if (y > -0.3f && y < along * 1.3f && Math.Abs(x) < 2.4f)
            {
                if (x > 0) left++;
                else right++;
            }
            if (Math.Abs(x) >= across || Math.Abs(y) >= along) continue;
            float near = MathF.Sqrt((1 - Math.Abs(x) / across) * (1 - Math.Abs(y) / along)), way = x != 0 ? MathF.Sign(x) : isLater ? -1 : 1;
            if (other.IsBoss) push += PushOfBoss * way * near;
            else if (!strikes || other.Stands) push += way * near;
            if (!strikes && y > 0 && Math.Abs(x) < InTheWay * across) pace = Math.Min(pace, PaceBehind(other, y / along));
        }
        if (!strikes && taken >= Places && me.Y >= Gate - 0.1f && me.Y < Gate + 0.05f) pace = 0;

        float edge = Street.OutermostAt(me.Y) + 0.15f - 0.2f * (Breadth - 0.8f);
        if (pace > 0 || me.Y >= Street.End) drift = 0;
        else if (drift == 0)
        {
            // To the side where fewer stand, and never off the street.
            if (me.X < 1.1f - edge) left = int.MaxValue;
            else if (me.X > edge - 1.1f) right = int.MaxValue;
            drift = left == right ? 0 : left < right ? -Drift : Drift;
        }
        push += drift;
        _moveObj.side = 0;
        if (Math.Abs(push) > 0.08f)
        {
            float step = Math.Clamp(push, -1, 1) * SideStep * (strikes ? Drift : 1) * GameTime.Delta, side = Math.Clamp(me.X + step, -edge, edge) - me.X;
            if (strikes) Node.X += side;
            else _moveObj.side = side; // beside its own step the body would put it back
        }
        _moveObj.room = strikes ? 1 : pace;
        if (pace > 0) movedAt = GameTime.Now;
        Linger(!strikes && pace <= 0 && GameTime.Now - movedAt > WaitsAfter, strikes);
    }

    /// <summary>Behind somebody who stands there is no way on; behind a slower one it takes his pace. distance: 1 is as near as they may come.</summary>
    float PaceBehind(Enemy other, float distance)
    {
        if (other.Stands) return distance < 0.95f ? 0 : 1;
        return distance < 0.8f ? Math.Clamp(other.curEnemy.speed / Math.Max(0.1f, curEnemy.speed), LeastPace, 1) : 1;
    }

    void Linger(bool on, bool strikes)
    {
        if (on == waits) return;
        waits = on;
        if (strikes) return;
        if (on) Act("idle", loop: true, from: Rand.Value * skeletonAnimation.LengthOf("idle"));
        else Act("move", StepSpeed, loop: true);
    }
}
