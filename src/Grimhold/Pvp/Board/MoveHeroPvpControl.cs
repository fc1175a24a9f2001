namespace Grimhold;

/// <summary>Lets the player drag a hero between bench and board. What a drop does, the board decides.</summary>
public sealed class MoveHeroPvpControl : Component
{
    const float Settles = 0.2f, Moves = 0.25f;

    /// <summary>His place on the bench, and where he belongs at the moment.</summary>
    [NotCopied] public Vector2 heroIdlePos, startPos;
    [NotCopied] public bool isMove { get; private set; }
    [NotCopied] public bool canMove = true;

    HeroPvpInGameControl Fighter => Get<HeroPvpInGameControl>()!;

    protected override void OnFrame()
    {
        if (!canMove || PvpGamePlayControl.instance is not { } board) return;
        if (Pointer.Pressed && !Pointer.OverControl && board.HeroAt(Pointer.World) == Fighter)
        {
            isMove = true;
            Node.StopTweens();
        }
        else if (isMove && (Pointer.Held || Pointer.Released))
        {
            Node.WorldPosition = Pointer.World;
            board.CheckHeroPostion(Fighter);
            if (Pointer.Released) Drop(board);
        }
        else if (isMove)
        {
            // The touch was taken away: nothing changes.
            Node.WorldPosition = startPos;
            Drop(board);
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
