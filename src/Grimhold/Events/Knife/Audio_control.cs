namespace Grimhold;

/// <summary>Plays the knife game's tune and sounds, which have a switch of their own. The game's switches hold, too.</summary>
public sealed class Audio_control : Component
{
    const string Key = "is_audio_on";

    public SoundSource audio_source_bg;
    /// <summary>The mark on the button while all is silent.</summary>
    public Node mutedObj;

    static bool is_audio_on => !bool.TryParse(Prefs.GetText(Key), out bool isOn) || isOn;

    protected override void OnEnabled()
    {
        SoundManager.GetInstance().PauseSound();
        Follow();
    }

    protected override void OnDisabled() => SoundManager.Known?.PlayBgMusic();

    void Follow()
    {
        mutedObj.IsOn = !is_audio_on;
        if (is_audio_on && SoundManager.GetInstance().isPlayMusic) audio_source_bg.Play();
        else audio_source_bg.Stop();
    }

    public void on_audio_btn()
    {
        play_btn_sound();
        Prefs.SetText(Key, $"{!is_audio_on}");
        Follow();
    }

    public void play_btn_sound() => Play("knife_button");
    public void play_shoot_sound() => Play("knife_throw");
    public void play_hit_the_target_sound() => Play("knife_hit");
    public void play_success_audio() => Play("knife_success");
    public void play_fail_audio() => Play("knife_fail");

    static void Play([Names("sound")] string sound)
    {
        if (is_audio_on) SoundManager.GetInstance().PlaySound(sound, 1);
    }
}
