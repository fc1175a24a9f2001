namespace Grimhold;

/// <summary>An enemy: this part of him keeps to the place that the street gives him.</summary>
public partial class Enemy
{
    /// <summary>The pace, in units a second, below which he stands; and only after a moment, so that he does not stumble.</summary>
    const float Creeps = 0.08f, StandsAfter = 0.15f;
    /// <summary>The line beyond which nobody is thrown back, and the least way that is worth a throw.</summary>
    const float LastThrow = Street.End - 0.9f, LeastThrow = 0.05f;

    [NotCopied] public Footing Footing { get; private set; } = null!;

    /// <summary>Tells whether he has found his way taken, and plays "idle".</summary>
    bool waits;
    double steppedAt;

    /// <summary>Gives him his size. Leaders are larger than their men, and so is what can be hit of them.</summary>
    void TakeItsSize()
    {
        var walker = Node.Get<StreetWalker>()!;
        bool leads = IsBoss && BattleWaves.Running?.IsHeralded(this) != false;
        walker.Begin(leads);
        var size = walker.Growth * bodySize;
        ((CapsuleCollider)_collider).Size = size;
        _collider.Offset = colliderOffset = walker.Growth * bodyOffset;
        beyond = 0;
        _moveObj.room = 1;
        _moveObj.side = 0;
        Footing.Begin(size.X, walker.Height, leads);
    }

    /// <summary>Tells the street where he is and what he does. False for who has no place on it.</summary>
    public bool TakePart()
    {
        if (enemyStatus == EnemyStatus.Die || !IsOn) return false;
        bool strikes = enemyStatus == EnemyStatus.Attack;
        Footing.Look(_moveObj.FreePace, stands: waits || isStun || enemyStatus != EnemyStatus.Moving, strikes);
        return true;
    }

    /// <summary>Takes the step that the street has decided.</summary>
    public void Tread()
    {
        if (isStun || isFalback || enemyStatus is not (EnemyStatus.Moving or EnemyStatus.Attack)) return;
        if (enemyStatus == EnemyStatus.Attack)
        {
            _moveObj.side = 0;
            Node.X += Footing.Side * GameTime.Delta;
            return;
        }
        if (!isWalking) return; // he stands to do something
        _moveObj.room = Footing.Room;
        _moveObj.side = Footing.Side; // beside its own step the body would put it back
        if (_moveObj.Pace > Creeps || Math.Abs(Footing.Side) > Creeps) steppedAt = GameTime.Now;
        Linger(GameTime.Now - steppedAt > StandsAfter);
    }

    void Linger(bool on)
    {
        if (on == waits) return;
        waits = on;
        if (on) Act("idle", loop: true, from: Rand.Value * skeletonAnimation.LengthOf("idle"));
        else Act("move", StepSpeed, loop: true);
    }
}
