namespace Grimhold;

public class PvpPetData
{
    public List<Cell> listPetCell = [];

    public class Cell
    {
        public int petID;
        /// PvP points.
        public int unlockPrice;
        public Sprite? imgPet;
    }
}
