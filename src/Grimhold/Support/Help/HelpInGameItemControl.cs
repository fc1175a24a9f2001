namespace Grimhold;

/// <summary>
/// The offer that a drone leaves on the screen if nobody has caught it: coins (on the endless road tokens), or health for the wall, for an
/// ad.
/// </summary>
public sealed class HelpInGameItemControl : Component
{
    public const int Coins = 1, Health = 2;

    public int itemID;
    public Image imgIcon;
    public Label lblValue;

    double _itemValue;
    Action? collected;

    /// <param name="itemValue">Coins, or percent of the wall.</param>
    /// <param name="collected">Told when the player has taken it.</param>
    public void SetData(double itemValue, Action collected)
    {
        _itemValue = Math.Floor(itemValue);
        this.collected = collected;
        lblValue.Say(() => $"+{OstrelHelper.FormatGameMoney(_itemValue)}{(itemID == Health ? $"%\n{Texts.Get("blood")}" : "")}");
        if (itemID == Coins && Game.gamePlayType == GamePlayType.EndLess) imgIcon.Sprite = Sprites.Get("ui/icon_token");
        Node.IsOn = true;
        Node.PunchScale(0.3f, 0.5f);
    }

    public void UsedSkill()
    {
        if (Battle is { gameStatus: GameStatus.Play }) MaxMediationHelper.ShowRewaredAd(AdsSource.Item_Ingame, CollectHelp);
    }

    void CollectHelp()
    {
        if (!Node.IsOn) return;
        Node.IsOn = false;
        if (itemID == Health) InGameSkillManager.GetInstance()?.HealthCastle((float)_itemValue);
        else
        {
            if (Game.gamePlayType == GamePlayType.EndLess) Player.IncreaseToken(_itemValue, CurrencySource.Other);
            else Player.IncreaseMoney(_itemValue, CurrencySource.Other);
            Save.SavePlayerData();
            SoundManager.GetInstance().PlaySound(SoundManager.CoinInGame, 1);
        }
        collected?.Invoke();
    }
}
