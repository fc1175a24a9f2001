namespace Grimhold;

public enum FreeStuffType { Coins = 1, Cash, ResearchPoints, Scrap, Token }

/// <summary>How an item of the free stuff is paid for.</summary>
public enum ItemFreeStuffType { Ads, Cash }

[DataFile("FreeStuffControl")]
public class FreeStuffData
{
    public List<Panel> listFreeStuff = [];

    public class Panel
    {
        public FreeStuffType freeStuffType = FreeStuffType.Coins;
        public List<Item> listItemFreeStuff = [];
    }

    public class Item
    {
        public int _index;
        public ItemFreeStuffType freeStuffType;
        public long amount = 100;
        /// <summary>The price of the item in gems.</summary>
        public int cashBuy = 10;
    }
}
