namespace Grimhold;

/// <summary>Help that flies over the street until somebody taps it, once a battle at most.</summary>
public abstract class FlyingHelp : Component
{
    const float GoneAfter = 4, Escape = 14;

    /// <summary>The flying figure, drawn heading right.</summary>
    public Node birdObj;
    public Figure figure;
    /// <summary>What is seen until it is caught, and from then on.</summary>
    public Node lure, exploreEffect;
    /// <summary>The picture of what it drops: coins, or on the endless road tokens.</summary>
    public ParticleRandomSheet loot;
    /// <summary>The places where its way turns; it begins at the first one and is gone at the last one.</summary>
    public List<Node> path;
    /// <summary>How fast it flies, in units a second.</summary>
    public float speed = 2.6f;
    /// <summary>How large it is at both ends of its way: small, it comes out of the distance and goes back there.</summary>
    public float far = 1;
    public SoundSource? sound;

    /// <summary>Raised when it has flown away, and nobody has caught it.</summary>
    public Signal Escaped { get; set; } = new();

    [NotCopied] public bool isClaim { get; private set; }

    [NotCopied] readonly List<Vector2> way = [];
    readonly Action flyOn;
    int turn;

    protected FlyingHelp() => flyOn = FlyOn;

    protected override void OnStarted()
    {
        foreach (var place in path) way.Add(place.WorldPosition);
        Node.WorldPosition = way[turn++];
        birdObj.Scale = lure.Scale = new(far);
        sound?.Play();
        FlyOn();
    }

    void FlyOn()
    {
        if (turn == way.Count)
        {
            Node.Destroy();
            Escaped.Raise();
            return;
        }
        var to = way[turn++];
        birdObj.TiltY = to.X < Node.X ? 180 : 0;
        float seconds = Vector2.Distance(Node.WorldPosition, to) / speed;
        if (far < 1 && (turn == 2 || turn == way.Count)) ScaleTo(turn == 2 ? 1 : far, seconds);
        Node.MoveToWorld(to, seconds).Ease(Ease.InOutQuad).Then(flyOn);
    }

    /// <summary>Only what is seen: who is quick can catch it at once.</summary>
    void ScaleTo(float size, float seconds)
    {
        birdObj.ScaleTo(size, seconds).Ease(Ease.InOutQuad);
        lure.ScaleTo(size, seconds).Ease(Ease.InOutQuad);
    }

    protected override void OnPointerDown(PointerEvent e) => CollectPrize();

    /// <summary>Tells whether it can be caught; in the campaign only while the battle runs.</summary>
    public bool CanBeCaught => !isClaim && (Game.gamePlayType != GamePlayType.Campain || Battle is { gameStatus: GameStatus.Play });

    /// <summary>Lets it wait where it is.</summary>
    public void StopMove() => Node.StopTweens();

    /// <summary>Catches it as if it had been tapped.</summary>
    public void CollectPrize()
    {
        if (!CanBeCaught) return;
        isClaim = true;
        StopMove();
        loot.SetTexturebyId(Game.gamePlayType == GamePlayType.EndLess ? 1 : 0);
        lure.IsOn = false;
        birdObj.StopTweens();
        birdObj.Scale = Vector2.One;
        exploreEffect.IsOn = true;
        figure.Play("hit");
        figure.Queue("empty", loop: true);
        birdObj.MoveToY(Escape, GoneAfter / 2).Delay(0.4f).Ease(Ease.InQuad);
        SoundManager.GetInstance().PlaySoundAtPoint("clown_box", Node, 1);
        ClaimAirdrop();
        Node.Destroy(after: GoneAfter);
    }

    /// <summary>Gives the player what it carries.</summary>
    protected abstract void ClaimAirdrop();
}
