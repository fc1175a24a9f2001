namespace Grimhold;

/// <summary>The opponents that the server makes up. Only the server reads them; this record lets the content check do so, too.</summary>
[DataFile("Rivals")]
public class RivalsData
{
    public List<Rival> listRivals = [];

    public class Rival
    {
        public string name = "";
        /// <summary>Whose portrait stands for him.</summary>
        public int hero;
        /// <summary>Two letters of a country.</summary>
        public string flag = "";
        public int level, stars;
        public long combatPower;
        /// <summary>In a round of the boss event.</summary>
        public int fights;
    }
}
