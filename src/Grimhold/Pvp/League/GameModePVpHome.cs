namespace Grimhold;

/// <summary>Shows the player's league beside the door to the duels at home, once the server has told it.</summary>
public sealed class GameModePVpHome : Component
{
    const float AsksAfter = 1;

    public Label lblRank;
    public Image imgRank;

    protected override void OnStarted()
    {
        if (FeatureLockData.Of("Pvp").IsLocked) return;
        Watch(PvpManager.GetInstance().Changed, Show);
        CallLater(AsksAfter, () => PvpManager.GetInstance().GetSessionData());
    }

    void Show()
    {
        var user = PvpManager.GetInstance().pvpUserModel;
        lblRank.Node.IsOn = imgRank.Node.IsOn = user is not null;
        if (user is not null) Leagues.Show(user.league, lblRank, imgRank);
    }
}
