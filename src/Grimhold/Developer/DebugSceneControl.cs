namespace Grimhold;

/// <summary>
/// The scene with all heroes and allies of the player and their levels, and with the gems and coins that came and went since the first day.
/// </summary>
public sealed class DebugSceneControl : BaseGameController
{
    public static DebugSceneControl? instance => Scene.Single<DebugSceneControl>();

    public CellList listHeroUI, listAlliesUI;
    public Node heroes, allies;
    public Label lblTotalGem, lblTotalGemUsed, lblTotalCoins, lblTotalCoinsUsed;

    protected override void OnStarted()
    {
        listHeroUI.Show(Profile.listMainCharacter.listCharacters, (DebugHeroCell cell, CharacterModel hero) => cell.SetHeroData(hero));
        listAlliesUI.Show(AllyRoster.All, (DebugHeroCell cell, CharacterModel ally) => cell.SetHeroData(ally));
        lblTotalGem.Text = OstrelHelper.FormatGameMoney(Prefs.GetInt("totalDiamond"));
        lblTotalGemUsed.Text = OstrelHelper.FormatGameMoney(Prefs.GetInt("diamondUsed"));
        lblTotalCoins.Text = OstrelHelper.FormatGameMoney(PlayerDataModel.CoinsCounted("totalCoins"));
        lblTotalCoinsUsed.Text = OstrelHelper.FormatGameMoney(PlayerDataModel.CoinsCounted("totalCoinsUsed"));
    }

    public void ShowHeroes(bool on) => heroes.IsOn = on;
    public void ShowAllies(bool on) => allies.IsOn = on;

    public void CloseAction() => GotoScene(GameDataManager.HomeScene);

    public override bool OnBackKey()
    {
        CloseAction();
        return true;
    }
}
