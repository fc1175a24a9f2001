namespace Grimhold;

/// <summary>The one way to play a sound or ask for music: it follows the player's two switches.</summary>
public sealed class SoundManager : Store<SoundManager>
{
    public const string ButtonClick = "button_click", Open_Screen_sfx = "Open_Screen_sfx", Close_sfx = "Close_sfx",
        StarExplore = "StarExplore", BeingHit = "beinghit", Buy = "buy", Sell = "Sell", CoinInGame = "Coins ingame",
        CollectReward = "Collect reward", OpenBox = "Open box", Craft_Hit_sfx = "craft_hit_sfx", Craft_sfx = "Craft_sfx",
        Equip_sfx = "Equip_sfx", Failed_Equip_sfx = "Failed_Equip_sfx", EvolutionSound = "Evolution Sound",
        LevelUpItem = "Level up item", Zombie_die = "zombie_die",
        YouWin = "You Win", YouLose = "You Lose (3)", Hero_01_attack_sfx = "hero_01_attack_sfx",
        CastleHit1 = "rock_impact_small_hit_01", CastleHit2 = "rock_impact_small_hit_02", CastleHit3 = "rock_impact_small_hit_03",
        Cannon_1 = "gun_tank_cannon_turret_shot_03", Cannon_ice = "snowball_hit_impact_05";

    static readonly string[] castleHits = [CastleHit1, CastleHit2, CastleHit3];

    /// <summary>Whether sounds are played; it also silences the sources on objects.</summary>
    public bool isPlaySound { get => Sounds.EffectsOn; set => Sounds.EffectsOn = value; }
    public bool isPlayMusic = true;
    /// <summary>Which music is wanted: true for that of the home screens, false for the battle's.</summary>
    public bool isPlayMusicHome;
    /// <summary>The music of a scene that has its own: no other plays there.</summary>
    public SoundSource? sceneMusic;
    int numbCastlAttack;
    double hornAt = double.NegativeInfinity;

    protected override void Load()
    {
        isPlayMusic = Prefs.GetInt("music_enabled", 1) == 1;
        isPlaySound = Prefs.GetInt("sound_enabled", 1) == 1;
    }

    // ---------------------------------------------------------------- effects

    public void PlaySound(string sound, float volume) => Sounds.Play(sound, volume);
    public void PlaySoundAtPoint(string sound, Node at, float volume) => Sounds.Play(sound, volume, at);

    public void PlayButtonClick() => PlaySound(ButtonClick, 1);
    public void PlaysoundStarExplore() => PlaySound(StarExplore, 1);

    public void PlaySoundShoot(CharacterModel? hero, Node at)
    {
        var sound = hero?.characterTypes switch
        {
            CharacterType.Assault => "Seraph",
            CharacterType.Spy => Hero_01_attack_sfx,
            CharacterType.Engineer => "frostimpact",
            _ => null
        };
        if (sound != null) PlaySoundAtPoint(sound, at, 0.5f);
    }

    public void PlayCannonShoot(int cannonID)
    {
        if (cannonID is 1 or 2) PlaySound(Cannon_1, 0.5f);
        else if (cannonID is 3 or 4) PlaySound(Cannon_ice, 1);
    }

    /// <summary>Plays the sound of a blow against the castle, of which there are three in turn.</summary>
    public void PlaySoundCastleAttack()
    {
        if (!isPlaySound) return;
        numbCastlAttack = (numbCastlAttack + 1) % 3;
        PlaySound(castleHits[numbCastlAttack], 0.5f);
    }

    /// <summary>
    /// Plays the horn that calls a wave. On the endless road waves come every few seconds, and then most are called by the first horn.
    /// </summary>
    public void PlayWaveHorn([Names("sound")] string horn = "wave_horn")
    {
        const float Rests = 8;
        if (GameTime.Real - hornAt < Rests) return;
        hornAt = GameTime.Real;
        PlaySound(horn, 0.6f);
    }

    public void PlaySoundEnemyDie(Node at) => PlaySoundAtPoint(Zombie_die, at, 1);

    public void PlayPetSound(int petID)
    {
        var sound = petID switch { 1 or 4 => "god_greman", 2 => "dog_pitbull", 3 => "cat_01", _ => null };
        if (sound != null) PlaySound(sound, 1);
    }

    // ---------------------------------------------------------------- music

    public void PlayBackgroundMusicOutGame()
    {
        isPlayMusicHome = true;
        PlayBgMusic();
    }

    /// <summary>Starts the music of a battle that begins.</summary>
    public void PlayBackgroundMusicInGame()
    {
        isPlayMusicHome = false;
        BgSoundManager.instance?.PlayNextBattle(isPlayMusic);
    }

    /// <summary>Plays the music that is wanted at the moment, if music is on.</summary>
    public void PlayBgMusic()
    {
        if (sceneMusic.OrNull() is { } own)
        {
            if (!isPlayMusic) own.Stop();
            else if (own.IsPaused) own.Resume();
            else if (!own.IsPlaying) own.Play();
        }
        else if (isPlayMusicHome) BgSoundManager.instance?.PlayBgHomeMusic(isPlayMusic);
        else BgSoundManager.instance?.PlayIngameMusic(isPlayMusic);
    }

    public void PauseSound() => BgSoundManager.instance?.PauseSound();

    /// <summary>Goes on with the music of the battle.</summary>
    public void ResumeSound() => BgSoundManager.instance?.PlayIngameMusic(isPlayMusic);
}
