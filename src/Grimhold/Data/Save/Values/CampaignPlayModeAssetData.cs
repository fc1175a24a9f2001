namespace Grimhold;

/// <summary>The chosen CampaignPlayMode.</summary>
public static class CampaignPlayModeAssetData
{
    const string Key = "campaign.nightmare";

    public static int GetCampaignPlayMode() => Property.GetInt(Key, keep: true);
    public static void SetCampaignPlayMode(int mode) => Property.SetInt(Key, Math.Max(0, mode));
}
