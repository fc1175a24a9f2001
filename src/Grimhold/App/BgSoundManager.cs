namespace Grimhold;

/// <summary>The music: one piece for the home screens, which goes on where it was, and two for battles.</summary>
public sealed class BgSoundManager : Component
{
    public static BgSoundManager? instance => Scene.Single<BgSoundManager>();

    public SoundSource bgHomeMusic, ingameBg1, ingameBg2;

    bool firstTime = true;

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

    /// <summary>A piece that sounds already goes on.</summary>
    public void PlayIngameMusic(bool play)
    {
        bgHomeMusic.Pause();
        if (!play) StopBattle();
        else if (!ingameBg1.IsPlaying && !ingameBg2.IsPlaying) (Rand.Heard(5 / 9f) ? ingameBg2 : ingameBg1).Play();
    }

    public void PauseSound()
    {
        bgHomeMusic.Pause();
        StopBattle();
    }

    void StopBattle()
    {
        ingameBg1.Stop();
        ingameBg2.Stop();
    }
}
