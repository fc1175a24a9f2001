namespace Grimhold;

/// <summary>
/// The card of a perk. In a roll it rises and spins, with another picture at every turn and ever slower, until its own stays.
/// </summary>
public sealed class SlotRollPerkUI : Component
{
    const float Spins = 3, Rises = 0.45f;
    /// <summary>How many half turns the card makes. The number is odd: it begins with its back, and must end with its face.</summary>
    const int HalfTurns = 11;

    /// <summary>The part of the card that moves.</summary>
    public Node card;
    /// <summary>The back of the card.</summary>
    public Node lockObj;
    public Node checkClaimObj, selectObj, sparks;
    public Image imgPerk;
    public Label lblName;
    /// <summary>The place from which the card comes, seen from its own.</summary>
    public Vector2 deck;

    /// <summary>Raised when the card's own picture has come to stay.</summary>
    public Signal Revealed { get; set; } = new();

    [NotCopied] public ReSearchSkillModel? _reSearchSkillModel;
    [NotCopied] public bool IsRolling { get; private set; }

    /// <summary>Shows the card at once. Without a perk it lies face down.</summary>
    public void Show(ReSearchSkillModel? perk)
    {
        StopRoutines();
        card.StopTweens();
        _reSearchSkillModel = perk;
        IsRolling = false;
        (card.Position, card.Scale) = (Vector2.Zero, Vector2.One);
        imgPerk.Sprite = perk?.sprItem;
        lblName.Node.IsOn = true;
        lblName.Term = perk?.name ?? "";
        lockObj.IsOn = perk is null;
        checkClaimObj.IsOn = false;
        selectObj.IsOn = false;
        sparks.IsOn = false;
    }

    public void RollNerPerk(ReSearchSkillModel perk, float delay)
    {
        Show(perk);
        IsRolling = true;
        lblName.Node.IsOn = false;
        card.Scale = Vector2.Zero;
        Run(RollPerkAnimation(delay));
    }

    IEnumerator<Wait> RollPerkAnimation(float delay)
    {
        yield return Wait.RealSeconds(delay);
        SoundManager.GetInstance().PlaySound("knife_throw", 1);
        // The other pictures are only for show: they draw no lots.
        var others = Perks.All;
        int first = others.FindIndex(perk => perk.skillID == _reSearchSkillModel!.skillID), side = 0;
        for (float time = 0; time < Spins; time += GameTime.RealDelta)
        {
            float turned = HalfTurns * EaseOut(time / Spins), risen = EaseOut(time / Rises);
            (card.Position, card.Scale) = (deck * (1 - risen), new Vector2(MathF.Abs(MathF.Cos(turned * MathF.PI)), 1) * risen);
            int now = (int)MathF.Round(turned);
            if (now != side && now % 2 == 1) SoundManager.GetInstance().PlaySound("text_sound", 1);
            side = now;
            lockObj.IsOn = side % 2 == 0;
            imgPerk.Sprite = others[(first + (HalfTurns - side) / 2 * 5) % others.Count].sprItem;
            yield return Wait.Frame;
        }
        Reveal();

        static float EaseOut(float part) => 1 - MathF.Pow(1 - MathF.Min(part, 1), 1.8f);
    }

    /// <summary>Lets the card's own picture stay, also for who does not want to wait.</summary>
    public void Reveal()
    {
        if (IsRolling) TurnUp(_reSearchSkillModel!);
    }

    public void TurnUp(ReSearchSkillModel perk)
    {
        Show(perk);
        sparks.IsOn = true;
        card.PunchScale(0.16f, 0.4f).Real();
        SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
        Revealed.Raise();
    }
}
