namespace Grimhold;

/// <summary>
/// The show of the forge: the ingredients fly to the anvil, the hammer strikes five times, and the item comes out of the steam. It is the
/// player's before this begins: a press brings the end at once, and leaving the forge loses nothing.
/// </summary>
public sealed class CraftShow : Component
{
    const float Flight = 0.5f, Blow = 0.5f, Beat = 1;
    const int Blows = 5;

    public ListMaterialCraftUI materialCraftUI;
    public Node particleCraft, particleEnd, bgLockAction;
    public Particles sparks;
    public Animator ring, anvil, work;

    Action? present, ended;

    public bool IsPlaying => ended is not null;

    /// <param name="present">Shows the item, while the steam clears.</param>
    /// <param name="ended">Comes in any case.</param>
    public void Play(Action present, Action ended)
    {
        this.present = present;
        this.ended = ended;
        bgLockAction.IsOn = true;
        Run(ShowParticleCraft());
    }

    IEnumerator<Wait> ShowParticleCraft()
    {
        var sounds = SoundManager.GetInstance();
        sounds.PlaySound(SoundManager.Craft_sfx, 1);
        materialCraftUI.CraftItem(Flight);
        ring.Play("ForgeRingTurns");
        work.Play("WorkIsForged");
        yield return Wait.Seconds(Flight);
        particleCraft.IsOn = true;
        for (int i = 0; i < Blows; i++)
        {
            sounds.PlaySound(SoundManager.Craft_Hit_sfx, 1);
            sparks.Restart();
            anvil.Play("AnvilIsStruck");
            yield return Wait.Seconds(Blow);
        }
        particleCraft.IsOn = false;
        particleEnd.IsOn = true;
        sounds.PlaySound(SoundManager.LevelUpItem, 1);
        sounds.PlaySound("craft_end", 1);
        yield return Wait.Seconds(Beat);
        Present();
        yield return Wait.Seconds(Beat);
        particleEnd.IsOn = false;
        yield return Wait.Seconds(Beat);
        End();
    }

    public void ShowRest()
    {
        Present();
        End();
    }

    protected override void OnDisabled()
    {
        if (!IsGone) End(); // else the forge is gone, too
    }

    void Present()
    {
        present?.Invoke();
        present = null;
    }

    void End()
    {
        if (ended is not { } done) return;
        StopRoutines();
        (present, ended) = (null, null);
        particleCraft.IsOn = particleEnd.IsOn = bgLockAction.IsOn = false;
        ring.Play("ForgeRests");
        work.Play("ForgeRests");
        done();
    }
}
