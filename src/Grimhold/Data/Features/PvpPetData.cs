namespace Grimhold;

[DataFile("PvpPetCellUI")]
public class PvpPetData
{
    public List<Cell> listPetCell = [];

    public Cell? GetPet(int petID) => listPetCell.Find(p => p.petID == petID);

    public class Cell
    {
        public int petID;
        /// <summary>The price of the pet in duel points.</summary>
        public int unlockPrice;
        public Sprite? imgPet;
    }
}
