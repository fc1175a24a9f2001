namespace Grimhold;

/// <summary>A pet as an animated figure outside of battle. When it is shown it rests, romps and bites, and rests again.</summary>
public sealed class PetFigureUI : Component
{
    const float Cheers = 4;

    public Figure petFigure;

    /// <summary>Seconds for which the pet rests, runs and bites.</summary>
    public float rests = 4, runs = 2, bites = 2;

    PetModel? pet;
    Routine? showPetAnim;
    bool hasCried;

    PetAssetModel? Looks => pet is null ? null : PetCellUI.LooksOf(pet);

    /// <summary>Shows a pet; without one the figure hides.</summary>
    public void Show(PetModel? shown)
    {
        if (shown == pet && Node.IsOn == shown is not null) return;
        pet = shown;
        Node.IsOn = Looks is not null;
        if (Looks is not { } looks) return;
        petFigure.Look = looks.petSkeletonData;
        Perform(0);
    }

    protected override void OnEnabled() => Rest();
    protected override void OnDisabled() => Stop(showPetAnim);

    public void Rest()
    {
        Stop(showPetAnim);
        if (Looks is { } looks) petFigure.Play(looks.idleAnim, loop: true);
    }

    public void EndFusion(bool isSuccess)
    {
        if (Looks is not { } looks) return;
        Perform(Cheers);
        if (!isSuccess) Stop(showPetAnim);
        petFigure.Play(isSuccess ? looks.attackAnim : looks.deadAnim, loop: isSuccess);
    }

    void Perform(float delay)
    {
        Rest();
        hasCried = false;
        if (Node.IsActive) showPetAnim = Run(Romp(Looks!, delay));
    }

    IEnumerator<Wait> Romp(PetAssetModel looks, float delay)
    {
        yield return Wait.RealSeconds(delay);
        (string, float)[] clips = [(looks.idleAnim, rests), (looks.runAnim, runs), (looks.attackAnim, bites), (looks.idleAnim, 0)];
        foreach (var (clip, seconds) in clips)
        {
            petFigure.Play(clip, loop: true);
            yield return Wait.RealSeconds(seconds);
        }
    }

    /// <summary>Plays a cry at the first bite; one with each would wear on the player.</summary>
    public void OnPetBarking()
    {
        if (pet is not null && !hasCried) SoundManager.GetInstance().PlayPetSound(pet.petDBModel.petID);
        hasCried = true;
    }
}
