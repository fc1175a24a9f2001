namespace Grimhold;

/// <summary>
/// The short ways to what nearly every screen and rule needs. They are imported everywhere, so a class writes
/// <c>Player.money</c> and declares no alias of its own; any other store is written out: <c>PetManager.GetInstance()</c>.
/// Don't keep what they return in a static: the boot scene makes all anew.
/// </summary>
public static class Current
{
    /// <summary>The player's row: balances, progress, the chosen hero.</summary>
    public static PlayerDataModel Player => Profile.playerdata;

    /// <summary>All that the player owns, in memory: heroes, allies, items, recipes.</summary>
    public static PlayerModel Profile => Game.playerData;

    /// <summary>The save: reads and writes the player, heroes, items and quests.</summary>
    public static PlayerManager Save => PlayerManager.GetInstance();

    /// <summary>The save's database, for a store that owns a table.</summary>
    public static SaveConnection Db => Save.ds._connection;

    /// <summary>The definitions, and what screens hand to each other on the way into a battle.</summary>
    public static GameDataManager Game => GameDataManager.GetInstance();

    /// <summary>The switches and figures that can be set from afar.</summary>
    public static RemoteSettingSaveGame Remote => RemoteSettingSaveGame.GetInstance();

    /// <summary>What all scenes share: covers, alerts, claims, and the popups that can come anywhere.</summary>
    public static MainController Main => MainController.GetInstance();

    /// <summary>The battle that runs, its castle and its widgets; none elsewhere.</summary>
    public static GamePlayController? Battle => GamePlayController.instance;
    public static CastleIngameController? Castle => CastleIngameController.instance;
    public static BattleHud? Hud => BattleHud.instance;
}
