namespace Grimhold;

/// Help that flies over the street until somebody taps it, once a battle at most.
public abstract class FlyingHelp : Component
{
    const float GoneAfter = 4, Escape = 14;

    /// Drawn heading right.
    public Node birdObj;
    public Figure figure;
    /// Seen until it is caught, and from then on.
    public Node lure, exploreEffect;
    /// Where its way turns; it begins at the first place and is gone at the last one.
    public List<Node> path;
    /// Units a second.
    public float speed = 2.6f;
    [Optional] public SoundSource? sound;

    [NotCopied] public bool isClaim { get; private set; }

    [NotCopied] readonly List<Vector2> way = [];
    readonly Action flyOn;
    int turn;

    protected FlyingHelp() => flyOn = FlyOn;

    protected override void OnStarted()
    {
        foreach (var place in path) way.Add(place.WorldPosition);
        Node.WorldPosition = way[turn++];
        sound?.Play();
        FlyOn();
    }

    void FlyOn()
    {
        if (turn == way.Count)
        {
            Node.Destroy();
            return;
        }
        var to = way[turn++];
        birdObj.TiltY = to.X < Node.X ? 180 : 0;
        Node.MoveToWorld(to, Vector2.Distance(Node.WorldPosition, to) / speed).Ease(Ease.InOutQuad).Then(flyOn);
    }

    protected override void OnPointerDown(PointerEvent e) => CollectPrize();

    /// As if it had been tapped.
    public void CollectPrize()
    {
        if (isClaim || GamePlayController.instance is not { gameStatus: GameStatus.Play }) return;
        isClaim = true;
        Node.StopTweens();
        (lure.IsOn, exploreEffect.IsOn) = (false, true);
        figure.Play("hit");
        figure.Queue("empty", loop: true);
        birdObj.MoveToY(Escape, GoneAfter / 2).Delay(0.4f).Ease(Ease.InQuad);
        SoundManager.GetInstance().PlaySoundAtPoint("clown_box", Node, 1);
        ClaimAirdrop();
        Node.Destroy(after: GoneAfter);
    }

    /// Gives what it carries.
    protected abstract void ClaimAirdrop();
}
