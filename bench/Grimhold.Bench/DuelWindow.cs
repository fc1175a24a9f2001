/*
 * Keeps a duel going for the whole of CrowdWindow's measurement. Run hands over two callbacks:
 * Begin boots the game with the team and switches to the duel scene, and KeepGoing, called after
 * each frame, starts the fight once the heroes stand there and then refills everybody's health.
 * The team fights a copy of itself, made by AsOpponent from the same members.
 */
namespace Grimhold.Bench;

/// <summary>
/// The fullest duel: all heroes on both sides with the fastest weapon, the player's with pets, at double speed and under the bombs. Nobody
/// falls.
/// </summary>
static class DuelWindow
{
    const int Level = 158, Evolution = 5, Repeater = 16;

    static readonly DuelTeam everybody = new("15 10", 1,
        [.. Enumerable.Range(1, Arena.LastHero).Select(hero => new DuelTeam.Member(hero, Level, Evolution, Repeater, 36, 1, hero + 2))]);

    public static void Run(int minutes, Allocations? allocations = null) => CrowdWindow.RunGame(Begin, minutes, allocations, KeepGoing);

    static void Begin()
    {
        Rand.Seed(1);
        GameHost.Boot();
        everybody.Own();
        foreach (var member in everybody.Members)
            Profile.listMainHeroesDB[member.Hero].petID =
                PetManager.GetInstance().AddNewPet(member.Hero % 4 + 1, 1, 1).petDBModel.counterID;
        Scenes.Switch(GameDataManager.PVPScene);
    }

    static void KeepGoing()
    {
        if (PvpGamePlayControl.instance is not { dictHeroTeam.Count: > 0 } duel) return;
        // Missing opponent data marks a fight that has not begun; filling it in here keeps the
        // start from being repeated at the next frame.
        if (duel.pvpOpponentData is null)
        {
            PvpManager.GetInstance().CalculatorDmgFactor(duel.dictHeroTeam.Values.Select(fighter => fighter._heroDataModel));
            duel.pvpOpponentData = everybody.AsOpponent();
            duel.Fight();
        }
        foreach (var fighter in duel.dictHeroTeam.Values) fighter.curBlood = fighter.startBlood;
        foreach (var fighter in duel.dictOpponentTeam.Values) fighter.curBlood = fighter.startBlood;
    }
}
