namespace Grimhold;

/// <summary>
/// Prepares the battles before the first stage. Masters fight them at their height, on a castle at its height: copies for this battle, of
/// which the save knows nothing.
/// </summary>
static class OpeningBattle
{
    /// <summary>The id of the hero whom a new player tries out.</summary>
    public const int Hero = 3;
    public const int CastleLevel = 10;
    /// <summary>Seconds between two uses of a master's great skill: nobody shall wait for the best of it.</summary>
    const float Impatient = 9;

    /// <summary>The ids of those who fight the opening battle. Only the first of them joins the player, later.</summary>
    static readonly int[] masters = [Hero, 12, 13, 14];

    /// <summary>The id of the hero who stands alone in a trial battle.</summary>
    public static int TrialHero => Game.trialTestHero > 0 ? Game.trialTestHero : Hero;

    public static List<CharacterModel?> LineUp(bool isTrial)
    {
        if (isTrial) return [Master(TrialHero), null, null, null];
        List<CharacterModel?> heroes = [.. masters.Select(Master)];
        foreach (var master in heroes)
        {
            master!.skillList[^1].coolDown = Impatient;
            master.skillList[^1].lvUpCoolDown = 0;
        }
        return heroes;
    }

    static CharacterModel Master(int charID)
    {
        var master = new CharacterModel();
        master.CopyDataFromOtherChar(Game.GetMainHeroWithId(charID)!);
        (master.level, master.evolutionLevel) = (35, 3);
        master.skillList = [.. master.skillList.Select((skill, i) => skill.At(level: i == 1 ? 30 : 40))];
        return master;
    }

    /// <summary>
    /// Ends the opening: however the first battle ends, the gate is the player's. With a hero of their own on it, the first stage waits.
    /// That is so before the last blow has been seen.
    /// </summary>
    public static void Finish(bool isTrial)
    {
        if (isTrial || Profile.listMainHeroesDB.Count > 0) return;
        GiveFirstHero();
        TutorialChain.Reach(TutorialStep.FirstHero);
        Profile.SavePlayerData();
    }

    public static void GiveFirstHero()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1);
        var castle = CastleManager.GetInstance();
        castle.curCastleDBModel.mainHero1 = 1;
        castle.UpdateCastle(castle.curCastleDBModel);
    }
}
