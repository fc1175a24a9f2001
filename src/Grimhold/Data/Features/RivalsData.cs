namespace Grimhold;

/// <summary>The opponents that the server makes up. Only the server reads them; this record lets the content check do so, too.</summary>
[DataFile("Rivals")]
public class RivalsData
{
    public List<Rival> listRivals = [];

    public class Rival
    {
        public string name = "";
        /// <summary>The id of the hero whose portrait stands for the rival.</summary>
        public int hero;
        /// <summary>The rival's country in two letters.</summary>
        public string flag = "";
        public int level, stars;
        public long combatPower;
        /// <summary>How many fights the rival has in a round of the boss event.</summary>
        public int fights;
    }
}
