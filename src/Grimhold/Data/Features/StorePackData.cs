namespace Grimhold;

/// <summary>Which packs a screen sells, and how much of the screen's own currency each gives.</summary>
[DataFile("StorePackID")]
public class StorePackData
{
    public List<Screen> listStorePackID = [];

    public class Screen
    {
        public string name = "";
        public List<Pack> listPack = [];
    }

    public class Pack
    {
        public int packID;
        /// <summary>How many candles or duel points come. What a candle is worth, the pass knows.</summary>
        public int candle, punchPoint;
    }
}
