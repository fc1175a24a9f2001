namespace Grimhold;

/// <summary>The base of what enemies throw or shoot at the castle: it flies straight on until it strikes.</summary>
public abstract class EnemyShot : Component
{
    const float LongestFlight = 10;

    /// <summary>How fast the shot flies, in units a second for each unit of velocity.</summary>
    public float speed = 0.3f;
    public float velocity = 25;
    public double damage = 5;
    /// <summary>What is left where the shot strikes.</summary>
    public Node? exploreObj;

    [NotCopied] public Vector2 direction { get; private set; } = -Vector2.UnitY;

    /// <summary>Tells whether the shot has struck: then no further contact counts, and it flies no more.</summary>
    [NotCopied] public bool isHit { get; protected set; }
    float timeLife;

    /// <summary>Readies the shot for a flight.</summary>
    public virtual void SetDirection(Vector2 dir)
    {
        timeLife = 0;
        isHit = false;
        SoundManager.GetInstance().PlaySoundAtPoint("enemy_throw", Node, 1);
        if (dir == Vector2.Zero)
        {
            Log.Line($"{this} was shot nowhere");
            dir = -Vector2.UnitY;
        }
        direction = Vector2.Normalize(dir) * velocity;
        Node.Rotation = MathF.Atan2(direction.Y, direction.X) * (180 / MathF.PI) - 90;
    }

    protected override void OnFrame()
    {
        if (isHit) return;
        Node.WorldPosition += direction * (speed * GameTime.Delta);
        Node.Depth = Node.WorldPosition.Y;
        if ((timeLife += GameTime.Delta) > LongestFlight) GoBack();
    }

    protected override void OnContact(Collider other)
    {
        if (isHit) return;
        if (other.Node.Tag == Tag.Castle) StrikeCastle();
        else if (other.Node.Tag == Tag.Boder) GoBack();
    }

    protected abstract void StrikeCastle();

    protected void Burst()
    {
        if (exploreObj is not null) Pool.Find("VFXPool")?.Take(exploreObj, Node.WorldPosition);
        GoBack();
    }

    protected void GoBack()
    {
        isHit = true;
        Pool.Find("Bullet")?.Return(Node);
    }
}
