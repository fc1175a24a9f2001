/*
 * Checks which sounds start, how long they last and how loud they are in company. Effects go
 * through Sounds.Play and are listed in Sounds.Played, while a SoundSource belongs to a node and
 * follows its state. Play lets time pass and Frame a single frame; both matter, since equal
 * effects are merged within a frame.
 */
namespace Grimhold.Tests.Engine;

public class SoundsTest : WorldTest
{
    /// <summary>
    /// Starts the sound at once, so the length of a sound that does not loop counts from this call.
    /// </summary>
    static SoundSource Source(bool loop = true, string sound = "flame_loop")
    {
        var source = Put<SoundSource>();
        source.Sound = sound;
        source.Loop = loop;
        source.Play();
        return source;
    }

    /// <summary>
    /// The second call in the same frame is dropped, the one after the frame is not. An unknown
    /// name is logged and does not enter the list.
    /// </summary>
    [Fact]
    public void EqualEffectsInAFrameSoundOnce()
    {
        Sounds.Play("zombie_die");
        Sounds.Play("zombie_die");
        Sounds.Play("buy");
        Frame();
        Sounds.Play("zombie_die");
        ExpectError("zombie_dies");
        Sounds.Play("zombie_dies");
        Assert.Equal(["zombie_die", "buy", "zombie_die"], Sounds.Played);
        Assert.Contains("zombie_dies", Assert.Single(log));
    }

    [Fact]
    public void SourcesStopWithTheirObjectAndDoNotComeBackByThemselves()
    {
        var source = Source();
        Play(3);
        Assert.True(source.IsPlaying);
        source.Node.IsOn = false;
        Assert.False(source.IsPlaying);
        // Has no effect while the node is off, and is not made up for when the node comes on.
        source.Play();
        Assert.False(source.IsPlaying);
        source.Node.IsOn = true;
        Frame();
        Assert.False(source.IsPlaying);

        // With this set, switching the component on starts the sound by itself.
        source.PlaysAtOnce = true;
        source.IsOn = false;
        source.IsOn = true;
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void WhatDoesNotLoopEndsAPauseNotCounted()
    {
        var source = Source(loop: false, "buy"); // lasts 0.96 s
        Play(0.2);
        source.Pause();
        Assert.False(source.IsPlaying);
        Play(30);
        // 0.2 s were heard before the pause and 0.2 s come now, so 0.4 of 0.96 s are over; with
        // the pause counted it would have ended long ago.
        source.Resume();
        Play(0.2);
        Assert.True(source.IsPlaying);
        Play(30);
        Assert.False(source.IsPlaying);
        source.Resume();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void StandsStillNeitherInAPauseOfTheGameNorInSlowMotion()
    {
        // Game time stands still, but a sound runs on in real time and ends.
        GameTime.Scale = 0;
        var source = Source(loop: false, "buy"); // lasts 0.96 s
        Play(30);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void LoopsAreSilentWhileTheGameStandsStill()
    {
        // A running loop lowers the gain for others. While the game is stopped it no longer
        // counts, and afterwards the gain is exactly as before.
        Source();
        Play(1);
        float gain = Sounds.GainInCrowd();
        Assert.True(gain < 1);
        GameTime.Scale = 0;
        Play(1);
        Assert.Equal(1, Sounds.GainInCrowd());
        GameTime.Scale = 1;
        Play(1);
        Assert.Equal(gain, Sounds.GainInCrowd());
    }

    [Fact]
    public void AGroupStopsTogether()
    {
        // A group lists sounds, not sources, so a source is stopped by what it plays.
        Sounds.Groups["fires"] = ["flame_loop"];
        SoundSource fire = Source(), storm = Source(sound: "snow_storm_loop");
        Sounds.StopGroup("fires");
        Assert.Equal((false, true), (fire.IsPlaying, storm.IsPlaying));
    }

    [Fact]
    public void ManyLoopsLeaveRoomForEffectsAndMusic()
    {
        // However many loops are asked for, an effect and a further source must still find a
        // place.
        for (int i = 0; i < 60; i++) Source();
        Sounds.Play("buy");
        Assert.Equal("buy", Sounds.Played[^1]);
        Assert.True(Source(sound: "home").IsPlaying);
    }

    [Fact]
    public void ACrowdDropsTheQuietestEffectsAndKeepsLoops()
    {
        var loop = Source();
        var quiet = Source(loop: false, "home"); // long enough
        quiet.Volume = 0.1f;
        Frame();
        // What follows a tilde in a file name is not part of the sound's name. Together the sounds
        // are a crowd, in which the source at 0.1 has to give way to those at 0.5, but the loop
        // stays.
        foreach (var file in ContentFiles.List("sounds")) Sounds.Play(Path.GetFileNameWithoutExtension(file).Split('~')[0], 0.5f);
        Assert.Equal((true, false), (loop.IsPlaying, quiet.IsPlaying));
    }

    [Fact]
    public void MusicStepsBackForAJingle()
    {
        Source(sound: "home").IsMusic = true;
        Sounds.Play("buy");
        Play(0.3);
        Assert.Equal(1, Sounds.MusicShare);
        // Long enough for the music to step back, unlike "buy"; 6.3 s after its start the music is
        // whole again.
        Sounds.Play("You Win"); // lasts 3.7 s
        Play(0.3);
        Assert.InRange(Sounds.MusicShare, 0.3, 0.5);
        Play(6);
        Assert.Equal(1, Sounds.MusicShare);
    }

    /// <summary>It differs by half a semitone at most, and leaves the game's own draws alone.</summary>
    [Fact]
    public void WhatIsHeardAgainBeginsALittleHigherOrLower()
    {
        var source = Source(loop: false, "buy");
        // Half a semitone is a factor of about 1.029, so the length may differ by about 3 % either
        // way.
        double length = source.SecondsLeft, least = length * Math.Pow(2, -0.5 / 12), most = length * Math.Pow(2, 0.5 / 12);
        Rand.Seed(7);
        float next = Rand.Value;
        Rand.Seed(7);
        var again = Enumerable.Range(0, 20).Select(_ => Length()).ToList();
        // The same seed gives the same next value although twenty sounds were begun in between, so
        // their pitch is not drawn from Rand.
        Assert.Equal(next, Rand.Value);
        Assert.All(again, one => Assert.InRange(one, least, most));
        Assert.True(again.Distinct().Count() > 10);
        Play(5);
        // After a rest the sound no longer counts as repeated and has its plain length.
        Assert.Equal(length, Length());

        double Length()
        {
            source.Play();
            return source.SecondsLeft;
        }
    }

    [Fact]
    public void EffectsBeginSofterInACrowdAndWholeAgainAfterIt()
    {
        Assert.Equal(1, Sounds.GainInCrowd());
        // Frame stands in the loop's step because equal effects in one frame would count once.
        for (int i = 0; i < 6; i++, Frame()) Sounds.Play("zombie_die");
        float few = Sounds.GainInCrowd();
        Assert.InRange(few, 0.4, 0.8);
        for (int i = 0; i < 60; i++, Frame()) Sounds.Play("zombie_die");
        Assert.InRange(Sounds.GainInCrowd(), few, 1); // what rains down gets softer itself
        Play(3);
        Assert.Equal(1, Sounds.GainInCrowd());
    }
}
