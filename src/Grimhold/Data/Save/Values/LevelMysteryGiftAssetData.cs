namespace Grimhold;

/// <summary>Counts the mystery gifts of the win popup.</summary>
public static class LevelMysteryGiftAssetData
{
    static readonly Stored<int> gifts = Stored.Int("campaign.mysterygift", keep: true, least: 0);

    public static int GetMysteryGiftCount() => gifts.Value;
    public static void SetMysteryGiftCount(int count) => gifts.Value = count;
}
