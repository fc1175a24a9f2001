namespace Grimhold;

/// <summary>The pet that one of the player's heroes brings to a duel. It runs to whom he fights, and bites until he falls.</summary>
public sealed class PetInGamePVP : HeroPet
{
    /// <summary>The share of the way to its target that it runs in a second.</summary>
    const float Pace = 0.3f;
    /// <summary>How near it has to be to bite, and how far away to run again.</summary>
    const float Near = 2, Far = 4;

    /// <summary>The fighter whom it attacks. Its hero tells it.</summary>
    [NotCopied] public HeroPvpInGameControl? targetOpponent;
    [NotCopied] public PvpHeroStatus pvpStatus = PvpHeroStatus.Idle;

    /// <summary>Tells whether it fights: from the start of the fight until its hero falls.</summary>
    bool isInTeam;
    double nextBite;

    public override void SetPetData(CharacterModel hero, HeroDataModel ownerDataModel)
    {
        base.SetPetData(hero, ownerDataModel);
        _heroDataModel._heroData = ownerDataModel._heroData; // its bites count as his
    }

    /// <summary>Takes the pet away from an opponent: the server knows nothing of pets.</summary>
    public void SetOpponentPet() => isEquip = Node.IsOn = false;

    public void StartFight()
    {
        isInTeam = isEquip;
        if (isEquip) Node.SetParent(Node.Parent!.Parent);
    }

    public void PetDie()
    {
        if (!isInTeam) return;
        isInTeam = false;
        Land();
        skeletonAnimation.Play(petAssetModel.deadAnim);
    }

    protected override void OnFixedStep()
    {
        if (!isInTeam) return;
        Node.Depth = Node.Y;
        if (PvpGamePlayControl.instance is not { gameStatus: GameStatus.Play } || targetOpponent.OrNull() is not { curBlood: > 0 } target)
        {
            if (pvpStatus == PvpHeroStatus.Moving) Sit();
            pvpStatus = PvpHeroStatus.FindOpponent;
            return;
        }
        var way = target.Node.WorldPosition - Node.WorldPosition;
        if (way.Length() > (pvpStatus == PvpHeroStatus.Attack ? Far : Near)) RunAlong(way);
        else
        {
            pvpStatus = PvpHeroStatus.Attack;
            if (GameTime.Now < nextBite) return;
            nextBite = GameTime.Now + shootInterval;
            Bite(target);
        }
    }

    void RunAlong(Vector2 way)
    {
        if (pvpStatus != PvpHeroStatus.Moving)
        {
            pvpStatus = PvpHeroStatus.Moving;
            Land();
            skeletonAnimation.Play(petAssetModel.runAnim, loop: true);
        }
        Head(Node.WorldPosition + way);
        Node.WorldPosition += way * (GameTime.Delta * Pace);
    }
}
