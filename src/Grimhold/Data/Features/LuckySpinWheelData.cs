namespace Grimhold;

/// <summary>What the two lucky wheels hold.</summary>
[DataFile("LuckySpinWheel")]
public class LuckySpinWheelData
{
    /// <summary>Base amounts of money prizes, which grow with the player's progress.</summary>
    public List<int> coinsLucky = [];
    /// <summary>The ids of weapons that the wheel may offer.</summary>
    public List<int> listWeapon1 = [];
    /// <summary>The id of the pack that buys golden spins.</summary>
    public int packID;
    public List<Prize> listPrize = [];
    public List<GoldenPrize> listPrizeGolden = [];

    public class Prize : LevelBonusItemModel
    {
        /// <summary>The prize is won by all draws from the one before up to this number.</summary>
        public float rate;
        /// <summary>If it is set, the prize pays a base amount from coinsLucky in this money, and no reward.</summary>
        public MoneyType? moneyType;
        /// <summary>The index of the base amount in coinsLucky that the prize pays; -1 for none.</summary>
        public int coinsLucky = -1;
        /// <summary>The name of the list from which the reward's id is drawn.</summary>
        public string list = "";
    }

    public class GoldenPrize
    {
        public int id;
        public long coins;
        /// <summary>The prize's coins are worth at least so many won battles of the player.</summary>
        public float wins;
        public int gem;
        /// <summary>The case whose keys the prize brings, and how many.</summary>
        public int treasure, numb;
        /// <summary>The ids of packs of which the prize is one.</summary>
        public List<int> packID = [];
    }
}
