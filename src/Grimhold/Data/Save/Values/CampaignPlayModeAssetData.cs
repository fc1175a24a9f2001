namespace Grimhold;

/// <summary>Remembers whether the player has chosen day or nightmare, as a CampaignPlayMode.</summary>
public static class CampaignPlayModeAssetData
{
    static readonly Stored<int> chosen = Stored.Int("campaign.nightmare", keep: true, least: 0);

    public static int GetCampaignPlayMode() => chosen.Value;
    public static void SetCampaignPlayMode(int mode) => chosen.Value = mode;

    /// <summary>Changes to normal or nightmare at once, and for the next time.</summary>
    public static void Choose(CampaignPlayMode mode)
    {
        Game.campaignPlayMode = mode;
        SetCampaignPlayMode((int)mode);
    }
}
