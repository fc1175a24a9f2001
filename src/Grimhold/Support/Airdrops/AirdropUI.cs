namespace Grimhold;

/// <summary>A crate that sails down onto the street. A tap opens it; who waits too long sees it again in the next battle.</summary>
public sealed class AirdropUI : Component
{
    const float GrowTime = 1, FullSize = 1.5f, Sinking = 2, OpenTime = 0.5f, Patience = 20;

    /// <summary>The crate under its sail, and the burst with which it opens.</summary>
    public Node airDrop, exploreEffect;
    /// <summary>The animator of the crate.</summary>
    public Animator animator;

    [NotCopied] public bool isClaim { get; private set; }

    readonly Action land, give, leave;

    public AirdropUI()
    {
        land = Land;
        give = Give;
        leave = Leave;
    }

    public void ShowAirdrop()
    {
        isClaim = false;
        airDrop.IsOn = true;
        exploreEffect.IsOn = false;
        Node.Scale = Vector2.One;
        Node.ScaleTo(FullSize, GrowTime);
        var place = new Vector2(Rand.Range(-2.5f, 2.5f), Rand.Range(-0.5f, 1.5f));
        Node.MoveToWorld(place, (Node.WorldPosition.Y - place.Y) / Sinking).Ease(Ease.Linear).Then(land);
        animator.Play("CrateSails");
    }

    void Land()
    {
        animator.Play("CrateWaits");
        SoundManager.GetInstance().PlaySoundAtPoint("item_thud", Node, 1);
        CallLater(Patience, leave);
    }

    protected override void OnPointerDown(PointerEvent e)
    {
        if (isClaim) return;
        Open();
        CallLater(OpenTime, give);
    }

    void Open()
    {
        isClaim = true;
        CancelCall(leave);
        Node.StopTweens();
        airDrop.IsOn = false;
        exploreEffect.IsOn = true;
        SoundManager.GetInstance().PlaySoundAtPoint("clown_box", Node, 1);
    }

    /// <summary>Gives what is free. If the battle has ended meanwhile its result has the screen, and it comes without a popup.</summary>
    void Give()
    {
        if (Battle is { gameStatus: GameStatus.Play }) GamePopupInGameController.instance?.ShowPopupAirdropClaim();
        else
        {
            var drop = AirDropManager.GetInstance().GetNewAirDropData();
            ParcelPopup.Grant(drop, drop.listCurItemModel, CurrencySource.Airdrop);
        }
        Pool.Find("IngameItems")?.Return(Node, after: OpenTime);
    }

    void Leave()
    {
        Open();
        Pool.Find("IngameItems")?.Return(Node, after: 2 * OpenTime);
    }
}
