namespace Grimhold;

/// <summary>The music: one piece for the home screens, which goes on where it was, and two for battles, which take turns.</summary>
public sealed class BgSoundManager : Component
{
    /// <summary>The preference that tells which piece a battle heard last. It is not in the save, for it may be lost.</summary>
    const string LastKey = "battle_music";

    /// <summary>Seconds before its turn at which a piece is read.</summary>
    const float Ahead = 4;

    public static BgSoundManager? instance => Scene.Single<BgSoundManager>();

    public SoundSource bgHomeMusic, ingameBg1, ingameBg2;

    bool firstTime = true;
    SoundSource last;

    protected override void OnCreated() => last = Prefs.GetInt(LastKey, 2) == 1 ? ingameBg1 : ingameBg2;

    public void PlayBgHomeMusic(bool play)
    {
        StopBattle();
        if (!play) bgHomeMusic.Pause();
        else if (firstTime)
        {
            firstTime = false;
            bgHomeMusic.Play();
        }
        else bgHomeMusic.Resume();
    }

    /// <summary>A battle begins with the piece after the last one's.</summary>
    public void PlayNextBattle(bool play)
    {
        StopBattle();
        PlayIngameMusic(play);
    }

    /// <summary>A piece that sounds or was paused goes on.</summary>
    public void PlayIngameMusic(bool play)
    {
        bgHomeMusic.Pause();
        if (!play) StopBattle();
        else if (last.IsPaused) ResumeBattle();
        else if (!last.IsPlaying) TakeTurn().Play();
    }

    public void PauseSound()
    {
        bgHomeMusic.Pause();
        ingameBg1.Pause();
        ingameBg2.Pause();
    }

    protected override void OnFrame()
    {
        if (!last.IsPlaying || last.SecondsLeft > Ahead) return;
        var before = last;
        TakeTurn().PlayAfter(before);
    }

    /// <summary>Takes the battle piece whose turn it is now.</summary>
    SoundSource TakeTurn()
    {
        last = last == ingameBg2 ? ingameBg1 : ingameBg2;
        Prefs.SetInt(LastKey, last == ingameBg1 ? 1 : 2);
        return last;
    }

    /// <summary>Resumes both battle pieces, for one may be at its end while the other waits for it.</summary>
    void ResumeBattle()
    {
        ingameBg1.Resume();
        ingameBg2.Resume();
    }

    void StopBattle()
    {
        ingameBg1.Stop();
        ingameBg2.Stop();
    }
}
