namespace Grimhold;

/// <summary>Mystery gifts of the win popup.</summary>
public static class LevelMysteryGiftAssetData
{
    const string Key = "campaign.mysterygift";

    public static int GetMysteryGiftCount() => Property.GetInt(Key, keep: true);
    public static void SetMysteryGiftCount(int count) => Property.SetInt(Key, Math.Max(0, count));
}
