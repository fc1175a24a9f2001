namespace Grimhold;

/// The chosen CampaignPlayMode.
public static class CampaignPlayModeAssetData
{
    const string Key = "campaign.nightmare";

    public static int GetCampaignPlayMode() => Property.GetInt(Key, keep: true);
    public static void SetCampaignPlayMode(int mode) => Property.SetInt(Key, Math.Max(0, mode));
}
