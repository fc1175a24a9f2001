namespace Grimhold;

/// <summary>The missions of Halloween, of which a day has the first five that are open to the player, and their prize.</summary>
[DataFile("ZombieDailyEvent")]
public class ZombieDailyEventData
{
    public string startDate = "", endDate = "";
    public List<Mission> listEventData = [];
    public List<LevelBonusItemModel> listPrizeModel = [];

    public enum MissionType { KillEnemy, KillBoss, WinLevel, IdleKm, ItemCollect, Nightmare }

    public class Mission
    {
        public int id;

        /// <summary>What the mission asks for, in words around the number.</summary>
        [Names("term")] public string name = "";
        public MissionType dailyEventType;
        public int eventValue;

        /// <summary>The same mission, asking for another amount.</summary>
        public Mission For(int amount) => new() { id = id, name = name, dailyEventType = dailyEventType, eventValue = amount };
    }
}
