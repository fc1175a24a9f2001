namespace Grimhold;

/// <summary>Lets the player drag a hero between bench and board. What a drop does, the board decides.</summary>
public sealed class MoveHeroPvpControl : Component
{
    const float Settles = 0.2f, Moves = 0.25f;
    /// <summary>How far a press may stray and still be no drag: a tap on his head would set him on the slot behind.</summary>
    const float Tremor = 0.4f;

    /// <summary>The hero's place on the bench, and where he belongs at the moment.</summary>
    [NotCopied] public Vector2 heroIdlePos, startPos;
    [NotCopied] public bool isMove { get; private set; }
    [NotCopied] public bool canMove = true;

    /// <summary>The place where he was pressed, until the pointer has left it.</summary>
    Vector2? pressedAt;

    HeroPvpInGameControl Fighter => Get<HeroPvpInGameControl>()!;

    protected override void OnFrame()
    {
        if (!canMove || PvpGamePlayControl.instance is not { } board) return;
        bool isTouched = Pointer.Held || Pointer.Released && !Pointer.Lost;
        if (Pointer.Pressed) pressedAt = !Pointer.OverControl && board.HeroAt(Pointer.World) == Fighter ? Pointer.World : null;
        else if (!isTouched) pressedAt = null;
        else if (pressedAt is { } start && Vector2.Distance(start, Pointer.World) > Tremor)
        {
            isMove = true;
            pressedAt = null;
            Node.StopTweens();
        }
        if (isMove && isTouched)
        {
            Node.WorldPosition = Pointer.World;
            board.CheckHeroPostion(Fighter);
            if (Pointer.Released) Drop(board);
        }
        else if (isMove)
        {
            // The touch was taken away: nothing changes.
            isMove = false;
            board.myPlayerPos.Highlight(-1);
            GoHome(Settles);
        }
    }

    void Drop(PvpGamePlayControl board)
    {
        isMove = false;
        startPos = board.CheckDropHero(Fighter) ?? startPos;
        GoHome(Settles);
    }

    public void ResetHeroPos() => SetHeroNewPos(heroIdlePos);

    public void SetHeroNewPos(Vector2 position)
    {
        startPos = position;
        GoHome(Moves);
    }

    void GoHome(float seconds)
    {
        Node.StopTweens();
        Node.MoveToWorld(startPos, seconds);
    }
}
