/*
 * Lets a new player pick a hero, then puts that hero on the wall and starts stage 1 of zone 1.
 * SelectHero remembers the choice and unlocks the button; GoAction stores it and leaves for the
 * battle. If nobody is chosen within Patience seconds, the default toggle is switched on.
 */
namespace Grimhold;

/// <summary>A new player's first decision: who keeps the gate. From here it goes straight into the first stage.</summary>
public sealed class ChoseHeroUI : Component
{
    const float Patience = 5;
    const int Default = 1;

    internal static readonly Stored<bool> HasChosen = Stored.Switch("choose_hero");

    public Button btnGo;

    /// <summary>The choices, one for each hero in the order of their ids.</summary>
    public List<Toggle> listHero;
    public Animator _animator;

    /// <summary>
    /// Id of the chosen hero; -1 until there is one, which is how AutoSelectHero knows to step in.
    /// </summary>
    int curHero = -1;

    protected override void OnStarted()
    {
        btnGo.IsInteractable = false;
        CallLaterReal(Patience, AutoSelectHero);
    }

    void AutoSelectHero()
    {
        if (curHero < 0) listHero[Default - 1].Value = true;
    }

    public void SelectHero(int hero, bool on)
    {
        if (!on) return;
        curHero = hero;
        _animator.Play($"select_{hero}");
        btnGo.IsInteractable = true;
    }

    public void GoAction()
    {
        var (profile, player) = (Profile, Player);
        player.mainHero = curHero;
        var first = profile.listMainHeroesDB.Values.First();
        // The profile must already hold a main hero. If it is another one, say 1 while 2 was
        // chosen, he is removed, and the new hero takes over his weapon at level 1 and his place
        // on the wall.
        if (first.charID != curHero)
        {
            Save.RemoveMainHero(first);
            GameItemManager.GetInstance().UnlockMainHero(curHero, 1, first.itemWeapon);
            var castle = CastleManager.GetInstance();
            castle.curCastleDBModel.mainHero1 = curHero;
            castle.UpdateCastle(castle.curCastleDBModel);
        }
        profile.SavePlayerData();
        HasChosen.Value = true;
        var stage = new StagePlace(1, 1);
        Game.gamePlayType = GamePlayType.Campain;
        Game.levelSelect = MapManager.GetInstance().GetLevel(stage.Entry);
        Game.curLevelSelect = stage.Entry;
        Main.goToScecen("GamePlay_NewUser");
    }
}
