/*
 * Checks which sounds and pieces of music are played, when they change and how the two switches
 * act on them. SoundManager takes the calls, BgSoundManager holds the players for the music, and
 * Sounds.Played keeps the names in the order in which they sounded. Tests of the switches set
 * isPlayMusic and then call PlayBgMusic, which applies it.
 */
namespace Grimhold.Tests;

public class SoundManagerTests : AppTest
{
    static SoundManager Sound => SoundManager.GetInstance();
    static BgSoundManager Music => BgSoundManager.instance!;
    static (bool Home, bool Battle) Playing => (Music.bgHomeMusic.IsPlaying, Music.ingameBg1.IsPlaying || Music.ingameBg2.IsPlaying);

    /// <summary>
    /// Main is read only for what reading it brings about; the value itself isn't needed.
    /// </summary>
    public SoundManagerTests() => _ = Main;

    [Fact]
    public void EverySoundOfOursExists()
    {
        // Literal fields are the constants, and each is cast to a string, so a public constant of
        // another type would throw here.
        var names = typeof(SoundManager).GetFields().Where(f => f.IsLiteral).Select(f => (string)f.GetRawConstantValue()!).ToList();
        // Without this an empty list would pass the next check.
        Assert.True(names.Count > 20);
        Assert.All(names, name => Assert.True(Sounds.Exists(name), name));
    }

    [Fact]
    public void TheWallSoundsInTurnAndNotWhileSoundIsOff()
    {
        Hit(2);
        Sound.isPlaySound = false;
        Hit(2);
        Sound.isPlaySound = true;
        Hit(2);
        // The turn begins with the second sound. The two silent hits don't move it on, so the
        // first sound follows the third.
        Assert.Equal([SoundManager.CastleHit2, SoundManager.CastleHit3, SoundManager.CastleHit1, SoundManager.CastleHit2], Sounds.Played);

        static void Hit(int times)
        {
            for (; times > 0; times--)
            {
                Sound.PlaySoundCastleAttack();
                Frame();
            }
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatSoundsByItselfFollowsTheSwitch(bool on)
    {
        Sound.isPlaySound = on;
        // Nothing here calls SoundManager: the copied template sounds by itself and still has to
        // heed the switch.
        Templates.Get("BoxPop").CopyAt(default);
        Frame();
        Assert.Equal(on, Sounds.Played.Contains("clown_box"));
    }

    [Fact]
    public void MusicFollowsTheScreensAndTheSwitch()
    {
        Sound.PlayBackgroundMusicOutGame();
        Assert.Equal((true, false), Playing);
        Sound.PlayBackgroundMusicInGame();
        Assert.Equal((false, true), Playing);
        Sound.PauseSound();
        Assert.Equal((false, false), Playing);
        Sound.ResumeSound();
        Assert.Equal((false, true), Playing);
        Sound.PlayBackgroundMusicOutGame();
        Sound.isPlayMusic = false;
        Sound.PlayBgMusic();
        Assert.Equal((false, false), Playing);
        Sound.isPlayMusic = true;
        Sound.PlayBgMusic();
        Assert.Equal((true, false), Playing);
    }

    /// <summary>They take turns within a battle, without a gap, and from one battle to the next, also after a restart.</summary>
    [Fact]
    public void TheTwoPiecesOfBattlesTakeTurns()
    {
        Sound.PlayBackgroundMusicInGame();
        // One second of the first piece is left. The 60 seconds of the pause must not use it up,
        // so the same piece sounds after resuming.
        Play(Music.ingameBg1.SecondsLeft - 1);
        Sound.PauseSound();
        Play(60);
        Sound.ResumeSound();
        Assert.Equal((true, false), Sounding);
        Play(0.8); // it faded for the pause
        Assert.Equal((true, true), Sounding); // the device may play the last notes
        Play(0.4);
        Assert.Equal((false, true), Sounding);
        Sound.PlayBackgroundMusicOutGame();
        Sound.PlayBackgroundMusicInGame();
        Assert.Equal("battle_1", Piece);
        // Whose turn it is has to be stored before the restart, or the next battle couldn't go on
        // with battle_2.
        Prefs.Save(); // as with each change of scenes
        Restart();
        Sound.PlayBackgroundMusicInGame();
        Assert.Equal("battle_2", Piece);
    }

    /// <summary>
    /// Seconds left are finite only for a piece that is sounding, which also shows the short time
    /// in which both overlap.
    /// </summary>
    static (bool First, bool Second) Sounding =>
        (double.IsFinite(Music.ingameBg1.SecondsLeft), double.IsFinite(Music.ingameBg2.SecondsLeft));
    static string Piece => string.Join(' ', Sounds.Played.Where(name => name.StartsWith("battle")).TakeLast(1));

    [Fact]
    public void NoHornFollowsAnotherWithinEightSeconds()
    {
        // The calls come at 0, 3, 6, 9, 12 and 15 seconds. The horn sounds at 0 and at 9, the
        // first call after eight seconds have passed; 12 and 15 are too close to 9.
        for (int wave = 0; wave < 6; wave++, Play(3)) Sound.PlayWaveHorn();
        Assert.Equal(["wave_horn", "wave_horn"], Sounds.Played);
    }

    [Fact]
    public void MusicThatIsOffAtTheStartBeginsWhenItIsSwitchedOn()
    {
        // Stored before any music is asked for, so that the game finds it switched off from the
        // start.
        Prefs.SetInt("music_enabled", 0);
        Sound.PlayBackgroundMusicOutGame();
        Assert.Equal((false, false), Playing);
        Sound.isPlayMusic = true;
        Sound.PlayBgMusic();
        Assert.Equal((true, false), Playing);
    }

    [Fact]
    public void ButtonsClickUnlessTheyHaveASoundOfTheirOwn()
    {
        Main.ShowPopupConfirm("", "Sure?");
        Play(0.3);
        Scene.Find("btnYes")!.Add<ButtonSound>().soundFx = SoundManager.Buy;
        Pointer.Tap(Scene.Find("btnYes")!);
        Play(0.1);
        Main.ShowAlert("", "Hello");
        Play(0.3);
        Pointer.Tap(Scene.Find("btnClose")!);
        Play(0.1);
        string[] opens = [SoundManager.Open_Screen_sfx], closes = [SoundManager.Close_sfx];
        // Opening and closing a popup have sounds too. The yes button plays Buy in place of the
        // click, the close button has none of its own and clicks.
        Assert.Equal([.. opens, SoundManager.Buy, .. closes, .. opens, SoundManager.ButtonClick, .. closes], Sounds.Played);
    }
}
