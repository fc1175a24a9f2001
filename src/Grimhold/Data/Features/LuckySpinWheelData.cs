namespace Grimhold;

/// Both lucky wheels.
[DataFile("LuckySpinWheel")]
public class LuckySpinWheelData
{
    /// Base amounts that grow with the player's progress.
    public List<int> coinsLucky = [];
    /// Weapons that the wheel may offer.
    public List<int> listWeapon1 = [];
    /// The pack that buys golden spins.
    public int packID;
    public List<Prize> listPrize = [];
    public List<GoldenPrize> listPrizeGolden = [];

    public class Prize : LevelBonusItemModel
    {
        /// The prize for draws up to it.
        public float rate;
        /// Pays a base amount of coinsLucky in this money, instead of a reward.
        public MoneyType? moneyType;
        /// Which of them; -1 for none.
        public int coinsLucky = -1;
        /// The list from which the reward's id is drawn.
        public string list = "";
    }

    public class GoldenPrize
    {
        public int id;
        public long coins;
        public int gem;
        /// Keys of this case.
        public int treasure, numb;
        /// One of these packs.
        public List<int> packID = [];
    }
}
