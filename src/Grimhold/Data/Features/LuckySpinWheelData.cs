namespace Grimhold;

/// <summary>Both lucky wheels.</summary>
[DataFile("LuckySpinWheel")]
public class LuckySpinWheelData
{
    /// <summary>Base amounts that grow with the player's progress.</summary>
    public List<int> coinsLucky = [];
    /// <summary>Weapons that the wheel may offer.</summary>
    public List<int> listWeapon1 = [];
    /// <summary>The pack that buys golden spins.</summary>
    public int packID;
    public List<Prize> listPrize = [];
    public List<GoldenPrize> listPrizeGolden = [];

    public class Prize : LevelBonusItemModel
    {
        /// <summary>The prize for draws up to it.</summary>
        public float rate;
        /// <summary>Pays a base amount of coinsLucky in this money, instead of a reward.</summary>
        public MoneyType? moneyType;
        /// <summary>Which of them; -1 for none.</summary>
        public int coinsLucky = -1;
        /// <summary>The list from which the reward's id is drawn.</summary>
        public string list = "";
    }

    public class GoldenPrize
    {
        public int id;
        public long coins;
        /// <summary>The coins are worth at least so many won battles of the player.</summary>
        public float wins;
        public int gem;
        /// <summary>Keys of this case.</summary>
        public int treasure, numb;
        /// <summary>One of these packs.</summary>
        public List<int> packID = [];
    }
}
